/*
 * Tests `useSearch` together with the real history, tabs and suggestions; only the page and the
 * suggestion request are mocked. History is checked twice, in the ref on screen and in local
 * storage, since `remember` and `forget` have to change both.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Suggestions } from '@/api/types/home'
import { toast } from '@/runtime/feedback'
import { mixSuggestions } from './suggestions'
import { useSearch } from './use-search'

/**
 * The mocked `usePage` hands out this one object, so tests fill it in place and `beforeEach`
 * deletes its keys instead of replacing it.
 */
const { query, associativeSearch } = vi.hoisted(() => ({ query: {} as Record<string, string>, associativeSearch: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ query }) }))
vi.mock('@/api/search-suggestion', () => ({ associativeSearch }))

const named = (prefix: string, count: number) => Array.from({ length: count }, (_, index) => ({ id: index + 1, name: `${prefix}${index + 1}` }))
/**
 * A kind without a count becomes an empty list and is not left out, because `mixSuggestions`
 * returns undefined when one of the four is missing.
 */
const found = (counts: Partial<Record<keyof Suggestions, number>>): Suggestions => ({
  company: named('C', counts.company ?? 0),
  doctor: named('D', counts.doctor ?? 0),
  project: named('P', counts.project ?? 0),
  goods: named('G', counts.goods ?? 0),
})
/**
 * An absent key reads as null, which tells a removed history from an empty one.
 */
const stored = () => JSON.parse(localStorage.getItem('OldKeys') ?? 'null') as unknown

beforeEach(() => {
  localStorage.clear()
  toast.value = undefined
  for (const key of Object.keys(query)) delete query[key]
  associativeSearch.mockReset()
})

// A round takes up to 3 clinics, 2 doctors, 2 projects and 3 goods. In the first case round one
// gives C1 to C3, D1 and G1 to G3, and round two what is left: C4, C5 and G4. A kind that has run
// out is passed over.
it.each([
  [{ company: 5, doctor: 1, goods: 4 }, 'C1 C2 C3 D1 G1 G2 G3 C4 C5 G4'],
  [{ company: 2, doctor: 4, project: 1 }, 'C1 C2 D1 D2 P1 D3 D4'],
  [{}, ''],
])('mixes suggestions of %o in rounds', (counts, order) => {
  expect(
    mixSuggestions(found(counts))
      ?.map(({ name }) => name)
      .join(' '),
  ).toBe(order)
})

it('remembers ten words, the latest first and each once, as they were typed', () => {
  const { doSearch, history, forget } = useSearch()
  // Eleven words for ten places: 词1 is the one that drops out.
  for (let number = 1; number <= 11; number++) doSearch(`词${number}`)
  expect(history.value).toHaveLength(10)
  expect(history.value.at(-1)).toBe('词2')
  doSearch('词8')
  // Words are compared without trimming, so the one with a leading blank stands beside 词8 and does
  // not replace it.
  doSearch(' 词8')
  expect(history.value.slice(0, 4)).toEqual([' 词8', '词8', '词11', '词10'])
  expect(stored()).toEqual(history.value)

  forget()
  expect([history.value, stored()]).toEqual([[], null])
  doSearch('光子')
  expect(stored()).toEqual(['光子'])
})

it('knows what was searched with an earlier version, which kept it as a text', () => {
  // Encoded twice on purpose: what storage holds is a text which is itself JSON, and `read` has to
  // parse it once more.
  localStorage.setItem('OldKeys', JSON.stringify('["水光","光子"]'))
  const { doSearch, history } = useSearch()
  expect(history.value).toEqual(['水光', '光子'])
  doSearch('热玛吉')
  expect(stored()).toEqual(['热玛吉', '水光', '光子'])
})

it('refuses to search for blanks, and leaves everything as it is', () => {
  const { doSearch, view, search } = useSearch()
  doSearch('  ')
  expect(toast.value?.title).toBe('请输入关键字')
  expect([view.value, search.value, stored()]).toEqual(['start', undefined, null])
})

it('shows the results of a link at once, on the tab that it names', () => {
  Object.assign(query, { keyword: '光子', navIndexParents: '7' })
  const { view, search, history } = useSearch()
  expect([view.value, search.value, history.value]).toEqual(['results', { word: '光子', tab: 7 }, ['光子']])
  // No tab has the number 3, so `tabOf` falls back to the usual one, 1.
  query.navIndexParents = '3'
  expect(useSearch().tab.value).toBe(1)
})

it('suggests for the latest text alone, and nothing for an empty field', async () => {
  const { type, doSearch, view, suggestions } = useSearch()
  let answerLate = () => {}
  // The reply to '光' is held back until `answerLate` is called, while the one to '光子' comes at
  // once. That puts the replies in the opposite order to the requests.
  associativeSearch.mockImplementationOnce(() => new Promise((resolve) => (answerLate = () => resolve({ data: { data: found({ company: 9 }) } }))))
  associativeSearch.mockResolvedValueOnce({ data: { data: found({ goods: 1 }) } })
  type('光')
  type('光子')
  await vi.waitFor(() => expect(suggestions.rows.value).toHaveLength(1))
  answerLate()
  await Promise.resolve()
  expect(suggestions.rows.value).toHaveLength(1)
  expect(view.value).toBe('suggestions')

  doSearch()
  expect(view.value).toBe('results')
  type('')
  expect([view.value, suggestions.rows.value]).toEqual(['start', []])
  // Neither the search nor the emptied field sent a request; the two calls are those for '光' and
  // '光子'.
  expect(associativeSearch).toHaveBeenCalledTimes(2)
})
