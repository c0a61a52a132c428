/*
 * Runs the countdown on fake timers, with a `shown` ref in place of the page's own, so that a test
 * can cover the page and bring it back. Changes to a ref reach the watchers only after `nextTick`,
 * which therefore comes before each step of the clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { clockParts, useCountdown } from './use-countdown'

const shown = ref(true)
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown }) }))

beforeEach(() => {
  shown.value = true
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

it.each([
  [90_061, 1, '01:01:01'],
  [86_399, 0, '23:59:59'],
  [1_296_000, 15, '00:00:00'],
])('takes %i seconds apart', (seconds, days, clock) => expect(clockParts(seconds)).toEqual({ days, clock: clock.split(':') }))

it('asks at its end until there is a new time, also one that is over', async () => {
  const seconds = ref<number | undefined>(undefined)
  const ended = vi.fn()
  const { left } = effectScope().run(() => useCountdown(() => seconds.value, ended))!
  seconds.value = 3
  await nextTick()
  vi.advanceTimersByTime(1000)
  expect([left.value, ended.mock.calls.length]).toEqual([2, 0])
  vi.advanceTimersByTime(2000)
  expect([left.value, ended.mock.calls.length]).toEqual([0, 1])
  // With no new time given, `onEnd` is asked again every 3 seconds: twice more in 6.
  vi.advanceTimersByTime(6000)
  expect(ended).toHaveBeenCalledTimes(3)
  seconds.value = 2
  await nextTick()
  vi.advanceTimersByTime(2000)
  expect(ended).toHaveBeenCalledTimes(4)
  // A time that is already over does not open the countdown, so nothing is asked however long it
  // lasts.
  seconds.value = 0
  await nextTick()
  vi.advanceTimersByTime(60_000)
  expect(ended).toHaveBeenCalledTimes(4)
})

it('rests while its page is covered and is right when it comes back', async () => {
  const ended = vi.fn()
  const { left } = effectScope().run(() => useCountdown(() => 60, ended))!
  shown.value = false
  await nextTick()
  expect(vi.getTimerCount()).toBe(0)
  vi.advanceTimersByTime(59_000)
  shown.value = true
  await nextTick()
  expect(left.value).toBe(1)
  shown.value = false
  await nextTick()
  // The last second runs out while covered; `onEnd` waits for the page to return.
  vi.advanceTimersByTime(5000)
  expect(ended).not.toHaveBeenCalled()
  shown.value = true
  await nextTick()
  expect(ended).toHaveBeenCalledOnce()
})
