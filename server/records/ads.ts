export interface Ad {
  image: string
  url: string
  title: string
  description?: string
}

/** A picture of server/pictures/art/ad and where it leads. */
export const ad = (image: string, url: string, title: string): Ad => ({ image: `ad/${image}.png`, url, title })

export const slot = (...items: Ad[]) => ({ is_audit: 1, items })
