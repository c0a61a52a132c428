import { expect, it } from 'vitest'
import { durationText } from './item'

it.each([
  [307, '05:07'],
  ['759.6', '12:39'],
  [3725, '02:05'],
  [undefined, '00:00'],
])('writes %s seconds as %s', (seconds, text) => expect(durationText(seconds)).toBe(text))
