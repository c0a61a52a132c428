import type { Id } from '@/api/types/common'
import type { Suggestions } from '@/api/types/home'

/** In the order in which they take turns: so many of one kind, then of the next. */
const turns = { company: 3, doctor: 2, project: 2, goods: 3 } as const

export type SuggestionKind = keyof typeof turns

export interface Suggestion {
  kind: SuggestionKind
  id: Id
  name: string
  /** Where a clinic is. */
  category_name?: string
  area_name?: string
  address?: string
  distance?: string
}

const kinds = Object.keys(turns) as SuggestionKind[]

/** One list of all kinds, so that the first rows show some of each. Nothing when the reply lacks one of them. */
export function mixSuggestions(reply: Suggestions | null | undefined): Suggestion[] | undefined {
  if (!reply || !kinds.every((kind) => Array.isArray(reply[kind]))) return undefined
  const left = kinds.map((kind) => ({ kind, entries: [...(reply[kind] ?? [])] }))
  const mixed: Suggestion[] = []
  while (left.some(({ entries }) => entries.length)) {
    for (const { kind, entries } of left) mixed.push(...entries.splice(0, turns[kind]).map((entry) => ({ ...entry, kind })))
  }
  return mixed
}
