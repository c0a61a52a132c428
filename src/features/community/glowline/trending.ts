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

/** The entry that a page's address carries as JSON. Links from the server may hold the bare text, which is cut at every "&" then. */
export function trendingIn(query: Readonly<Record<string, string | undefined>>): Trending | undefined {
  const { item, ...cutOff } = query
  const whole = [item, ...Object.entries(cutOff).map(([name, value]) => (value ? `${name}=${value}` : name))].join('&')
  return entryIn(item) ?? entryIn(whole)
}

function entryIn(text = ''): Trending | undefined {
  try {
    const entry: unknown = JSON.parse(text)
    return typeof entry === 'object' && entry ? (entry as Trending) : undefined
  } catch {
    return undefined
  }
}
