import { expect, it } from 'vitest'
import { postTime } from './post-time'

it.each([
  [`Thu Mar 05 09:07:03 ${offsetOf(new Date(2020, 2, 5))} 2020`, '2020-3-5 9:7:3'],
  [new Date(2020, 10, 15, 19, 30, 12).toISOString(), '2020-11-15 19:30:12'],
  ['刚刚', '刚刚'],
])('writes %s', (text, written) => expect(postTime(text)).toBe(written))

/** "+0800" where the test runs. */
function offsetOf(date: Date) {
  const minutes = -date.getTimezoneOffset()
  const two = (number: number) => String(Math.floor(number)).padStart(2, '0')
  return `${minutes < 0 ? '-' : '+'}${two(Math.abs(minutes) / 60)}${two(Math.abs(minutes) % 60)}`
}
