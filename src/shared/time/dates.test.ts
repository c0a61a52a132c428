/*
 * Pins down the wording of `change_timer` at its limits, and the reading of server times as
 * China's.
 */
import { expect, it, vi } from 'vitest'
import { change_timer, dateText, timeOf } from './dates'

// A moment ahead of the clock gives a negative difference and reads as just now. Under an hour the
// minutes win over the change of day: 23:55 seen at 00:10 is 15 minutes ago, not yesterday.
it.each([
  ['2024-03-10T12:00:30', '2024-03-10T12:00:00', '刚刚'],
  ['2024-03-10T12:00:30', '2024-03-10T12:30:00', '刚刚'],
  ['2024-03-10T12:00:30', '2024-03-10T11:59:30', '1分钟前'],
  ['2024-03-10T12:00:30', '2024-03-10T11:00:31', '59分钟前'],
  ['2024-03-10T12:00:30', '2024-03-10T08:05:00', '今天08:05'],
  ['2024-03-10T12:00:30', '2024-03-09T23:59:00', '昨天23:59'],
  ['2024-03-10T12:00:30', '2024-03-08T10:00:00', '03-08'],
  ['2024-03-10T12:00:30', '2023-12-31T10:00:00', '2023-12-31'],
  ['2024-03-10T00:10:00', '2024-03-09T23:55:00', '15分钟前'],
  ['2024-03-10T00:10:00', '2024-03-09T22:55:00', '昨天22:55'],
])('at %s the moment %s reads %s', (now, moment, text) => {
  vi.useFakeTimers({ now: new Date(now) })
  expect(change_timer(new Date(moment).getTime() / 1000)).toBe(text)
  vi.useRealTimers()
})

it('reads the server’s times as China’s, wherever the phone is', () => {
  // Midnight in China gives hour -8, which `Date.UTC` carries back to 16:00 of the day before.
  expect(['2026-05-20 10:00:00', '2026-05-20 10:00', '2026-05-20'].map(timeOf)).toEqual([10, 10, 0].map((hour) => Date.UTC(2026, 4, 20, hour - 8)))
  expect([timeOf('2026-05-20 00:00:00'), timeOf('2026-05-20 23:59:59'), timeOf('')].map(dateText)).toEqual(['2026-05-20', '2026-05-20', ''])
})
