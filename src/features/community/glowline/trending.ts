import { isWebAddress } from '@/phone/web'

/** What the web talks about: it can stand between posts, and opens the page that it comes from. */
export interface Trending {
  tianType: string
  title?: string
  /** Empty for a ranking of keywords. */
  url?: string
  /** `hot` from 1, the hottest, to 3; another value for no heat. */
  hotKeyWord?: { title: string; hot: number | string }[]
  source?: string
  ctime?: string
  picUrl?: string
  icon?: string
}

export const trendingOf = (row: object): Trending | undefined => ('tianType' in row ? (row as Trending) : undefined)

/** Only pages from the web are opened; nothing for an address of any other kind. */
export const webAddressOf = (url: unknown): string | undefined => (typeof url === 'string' && isWebAddress(url.trim()) ? url.trim() : undefined)
