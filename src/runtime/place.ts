import type { Query } from './query'

/**
 * Phones close tabs while people read an SMS. Where they stood waits for them in the browser's storage for this tab,
 * which others can read on a shared phone: so a page is only kept when its query says nothing but which record it shows,
 * and how. Whatever else it holds may be a name, a number or a token.
 */
export interface Place {
  path: string
  query: Query
}

const key = 'place'

const tellsWhich = /^(id|type|kind|state|status|flag|tab|index)$|(_id|Id|Type|Index)$/
/** Too short for a phone number, a card or a token. */
const isPlain = /^(\d{0,9}|[a-z]{1,12})$/

export const isHarmless = ({ query }: Place) => Object.entries(query).every(([name, value]) => !value || (tellsWhich.test(name) && isPlain.test(value)))

export function keepPlaces(pages: readonly Place[]) {
  try {
    sessionStorage.setItem(key, JSON.stringify(pages.filter(isHarmless).map(({ path, query }) => ({ path, query }))))
  } catch {
    // Full or forbidden: a reload then starts at the first tab
  }
}

const isPlace = (kept: unknown): kept is Place =>
  typeof kept === 'object' &&
  kept !== null &&
  'path' in kept &&
  typeof kept.path === 'string' &&
  'query' in kept &&
  typeof kept.query === 'object' &&
  kept.query !== null

/** None for who comes by a link or types the address: only who reloads, or returns to a tab that was closed, goes on. */
export function keptPlaces(): Place[] {
  const [start] = performance.getEntriesByType('navigation')
  if (!start || !('type' in start) || start.type === 'navigate') return []
  try {
    const kept: unknown = JSON.parse(sessionStorage.getItem(key) ?? '[]')
    return Array.isArray(kept) ? kept.filter(isPlace).filter(isHarmless) : []
  } catch {
    return []
  }
}
