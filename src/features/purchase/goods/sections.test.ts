/*
 * Checks at which scroll offset the marked tab changes. Both bounds lie 100 px before a section's
 * top and are themselves outside: 900 still gives 0, 901 gives 1.
 */
import { expect, it } from 'vitest'
import { sectionAt } from './sections'

const tops = { details: 1000, evaluations: 1800, diaries: 2400, notes: 3600, environment: 4000 }

it.each([
  [0, 0],
  [900, 0],
  [901, 1],
  [1701, 2],
  [2299, 2],
  [2301, 0],
  [3501, 3],
  [3901, 0],
])('scrolled by %i px marks tab %i', (scrolled, tab) => {
  expect(sectionAt(scrolled, tops)).toBe(tab)
})

it('never marks the notes of a clinic that has none', () => {
  const without = { ...tops, notes: undefined }
  expect([0, 500, 2301, 3501, 9000].map((scrolled) => sectionAt(scrolled, without))).toEqual([0, 0, 0, 0, 0])
})
