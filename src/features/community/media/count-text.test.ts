import { expect, it } from 'vitest'
import { countText } from './count-text'

it.each([
  [null, '0'],
  [9999, '9999'],
  [10_000, '1.0万'],
  [15_555, '1.6万'],
])('writes %s as %s', (count, text) => expect(countText(count)).toBe(text))
