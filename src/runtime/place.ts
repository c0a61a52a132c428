import type { Memory } from './memory'
import type { Query } from './query'

/**
 * Phones close tabs while people read an SMS or take a picture. Where they stood, and what each page was opened with,
 * waits for them in the browser's storage for this window alone.
 */
export interface Place {
  /** Whom it belongs to: whatever was opened by a guest, to whoever comes. */
  owner?: Id
  handed: Values
  /** What a picker gave back, until the page has read it. */
  givenBack: Values
  /** What the page is called until it sets a title of its own. */
  title?: string
  query: Query
  /** What its parts remember. */
  memory: Memory
  /** Comes last in the storage: the splash screen reads there which page it stands for. */
  path: string
}
export type Id = string | number
export type Values = Record<string, unknown>

const key = 'place'

export function keepPlaces(places: readonly Place[]) {
  try {
    const kept = places.map(({ owner, handed, givenBack, title, query, memory, path }): Place => ({ owner, handed, givenBack, title, query, memory, path }))
    sessionStorage.setItem(key, JSON.stringify(kept))
  } catch {
    forgetPlaces()
  }
}

/** Full or forbidden: a reload then starts at the first tab, and not where somebody stood before. */
function forgetPlaces() {
  try {
    sessionStorage.removeItem(key)
  } catch {
    // A forbidden storage holds nothing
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
export function keptPlaces(user?: Id): Place[] {
  const [start] = performance.getEntriesByType('navigation')
  if (!start || !('type' in start) || start.type === 'navigate') return []
  try {
    const kept: unknown = JSON.parse(sessionStorage.getItem(key) ?? '[]')
    return Array.isArray(kept) ? kept.filter(isPlace).filter((place) => isOf(place, user)) : []
  } catch {
    return []
  }
}

/** While nobody is logged in, it waits for its owner. The phone may have kept the number as a text. */
export const isOf = ({ owner }: Pick<Place, 'owner'>, user?: Id) => owner === undefined || user === undefined || String(owner) === String(user)
