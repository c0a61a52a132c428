/*
 * Drives the countdown of a sale with fake timers and a stubbed server. Showing the page asks for
 * the campaigns; the clock then counts down, and a new request follows after the end. The tests
 * also cover failed and late replies and the end of the page.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { clockOf, useCampaigns } from './use-campaigns'

/**
 * The mocked `onShow` keeps its listener here, so a test shows the page by calling `hooks.show()`.
 */
const { hooks, indexAds } = vi.hoisted(() => ({ hooks: { show: () => {} }, indexAds: vi.fn() }))
vi.mock('@/api/home', () => ({ indexAds }))
vi.mock('@/runtime/page', () => ({ onShow: (listener: () => void) => (hooks.show = listener) }))

/**
 * `expire_time` is the number of seconds left, not a point in time.
 */
const sale = (expire_time: number) => ({ data: { code: 0, data: { activitys: { seckill: { expire_time, goods: [] } } } } })

let page: EffectScope
/**
 * Run inside the scope, so that `page.stop()` also ends what the composable has started.
 */
const open = () => page.run(useCampaigns)!

beforeEach(() => {
  page = effectScope()
  vi.useFakeTimers({ now: 1_800_000_000_000 })
  indexAds.mockReset()
})

// 90,061 seconds are one day and 3,661 seconds. The day is dropped, which leaves 01:01:01.
it.each([
  [0, ['00', '00', '00']],
  [9, ['00', '00', '09']],
  [86_399, ['23', '59', '59']],
  [90_061, ['01', '01', '01']],
])('shows %i seconds without their whole days', (seconds, shown) => {
  expect(Object.values(clockOf(seconds))).toEqual(shown)
})

// Three seconds of sale and two of waiting: at 4 s the clock stands at 00 with one request made,
// at 5 s the second brings a fresh 03.
it('asks for the next sale two seconds after the end of this one', async () => {
  indexAds.mockImplementation(async () => sale(3))
  const { needTime } = open()
  hooks.show()
  await vi.advanceTimersByTimeAsync(2000)
  expect(needTime.value.second).toBe('01')
  await vi.advanceTimersByTimeAsync(2000)
  expect(needTime.value.second).toBe('00')
  expect(indexAds).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(1000)
  expect(indexAds).toHaveBeenCalledTimes(2)
  expect(needTime.value.second).toBe('03')
})

it('goes on counting while the server can not be asked', async () => {
  indexAds.mockResolvedValueOnce(sale(60)).mockRejectedValue({ data: '' })
  const { needTime } = open()
  hooks.show()
  await vi.advanceTimersByTimeAsync(10_000)
  // This request fails after 10 s and must neither stop nor restart the clock: 60 - 20 = 40.
  hooks.show()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(needTime.value.second).toBe('40')
})

it('counts one sale at a time, the one that was asked for last', async () => {
  let late!: (reply: unknown) => void
  indexAds.mockReturnValueOnce(new Promise((resolve) => (late = resolve))).mockResolvedValue(sale(30))
  const { needTime } = open()
  hooks.show()
  hooks.show()
  // Lets the second reply, with 30 seconds, arrive before the first is released.
  await vi.advanceTimersByTimeAsync(0)
  late(sale(7200))
  await vi.advanceTimersByTimeAsync(1000)
  // Had the late 7200 seconds been taken, the clock would read 01:59:59.
  expect(Object.values(needTime.value)).toEqual(['00', '00', '29'])

  page.stop()
  // Well past the 32 s at which the running sale would have asked again, yet the count stays at 2.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(indexAds).toHaveBeenCalledTimes(2)
})

it('a sale that is over goes when the server names no other', async () => {
  indexAds.mockResolvedValueOnce(sale(1)).mockResolvedValue({ data: { code: 0, data: { activitys: {} } } })
  const { campaigns } = open()
  hooks.show()
  // The sale is over now but stays until the next reply, asked for at 3 s, replaces it.
  await vi.advanceTimersByTimeAsync(1000)
  expect(campaigns.value?.seckill).toBeDefined()
  await vi.advanceTimersByTimeAsync(3000)
  expect(campaigns.value).toEqual({})
})
