import { expect, it } from 'vitest'
import { scoreAfterTap } from './give-stars'

it.each([
  ['a row that may stay empty', true, 0, [4, 4, 4, 1, 5], [3.5, 4, 3, 1, 4.5]],
  ['its first star', true, 0, [1, 1, 1], [0.5, 1, 0]],
  ['a row that needs a score', false, 5, [5, 5, 3, 3, 3], [4.5, 5, 3, 2.5, 3]],
  ['its first star', false, 5, [1, 1, 1], [1, 0.5, 1]],
])('%s', (_, clearable, start, taps, scores) => {
  let score = start
  expect(taps.map((star) => (score = scoreAfterTap(score, star, clearable)))).toEqual(scores)
})
