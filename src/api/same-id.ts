import type { Id } from './types/common'

/** Ids in answers can be compared as they are. One in a page's query is a text, though, and the phone may have kept it by an older version's reading. */
export const isSameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  one !== undefined && one !== null && String(one) === String(other)
