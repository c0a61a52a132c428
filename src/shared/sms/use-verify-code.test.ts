/*
 * Checks asking for an SMS code from the typed number to the end of the countdown, with a mocked
 * endpoint, mocked messages and fake timers. The tests share one `mobile` ref, which `beforeEach`
 * sets back to a valid number.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { useVerifyCode } from './use-verify-code'

/**
 * Hoisted because `vi.mock` moves above the imports, and its factories need these two by then.
 */
const getVerifyCode = vi.hoisted(() => vi.fn())
const msg = vi.hoisted(() => vi.fn())
vi.mock('@/api/home', () => ({ getVerifyCode }))
vi.mock('@/runtime/feedback', () => ({ msg }))

const mobile = ref('')
const start = () => effectScope().run(() => useVerifyCode(mobile))!

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  mobile.value = '13800138001'
  getVerifyCode.mockResolvedValue({ data: { success: true, message: '已发送' } })
})

it.each([
  ['', ''],
  ['12800138001', '手机号格式有误'],
  ['1380013800', '手机号格式有误'],
  ['+8613800138001', '手机号格式有误'],
])('sends nothing to "%s"', async (typed, told) => {
  mobile.value = typed
  await start().getCode()
  expect(getVerifyCode).not.toHaveBeenCalled()
  expect(msg.mock.calls).toEqual(told ? [[told]] : [])
})

it('counts from 60 to 0, beginning two seconds after the reply, and asks once meanwhile', async () => {
  const sms = start()
  void sms.getCode()
  // The first call has already set `asking`, so this one returns without a request.
  await sms.getCode()
  await vi.advanceTimersByTimeAsync(1999)
  expect(sms.changeCode.value).toBe(true)
  // The button still shows during the pause, but `counting` is already set and the request is held
  // back.
  await sms.getCode()
  await vi.advanceTimersByTimeAsync(1)
  expect([sms.changeCode.value, sms.wait_timer.value]).toEqual([false, 60])
  await vi.advanceTimersByTimeAsync(60_000)
  expect([sms.changeCode.value, sms.wait_timer.value]).toEqual([false, 0])
  // 0 is still shown for a whole second; only at -1 does `endWait` bring the button back.
  await vi.advanceTimersByTimeAsync(1000)
  expect(sms.changeCode.value).toBe(true)
  expect(getVerifyCode).toHaveBeenCalledTimes(1)
  await sms.getCode()
  expect(getVerifyCode).toHaveBeenCalledTimes(2)
})

it('counts on while the app is in the background, where no timer runs', async () => {
  const sms = start()
  await sms.getCode()
  await vi.advanceTimersByTimeAsync(2000)
  // Moves the clock without firing timers. The next tick finds 46 seconds passed and shows 60 - 46
  // = 14; after the second jump 92 have passed, and the wait ends.
  vi.setSystemTime(Date.now() + 45_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(sms.wait_timer.value).toBe(14)
  vi.setSystemTime(Date.now() + 45_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(sms.changeCode.value).toBe(true)
})

// Neither end reaches the countdown, and `asking` is cleared in a `finally`, so the second request
// goes out at once.
it.each([
  ['refuses', () => getVerifyCode.mockResolvedValueOnce({ data: { success: false, message: '太频繁' } })],
  ['does not answer', () => getVerifyCode.mockRejectedValueOnce({})],
])('frees the button when the server %s', async (_, arrange) => {
  arrange()
  const sms = start()
  await sms.getCode()
  expect(msg).toHaveBeenCalledTimes(1)
  await sms.getCode()
  expect(getVerifyCode).toHaveBeenCalledTimes(2)
})

it('wants a new code for a changed number, and lets the person ask for it at once', async () => {
  const sms = start()
  await sms.getCode()
  await vi.advanceTimersByTimeAsync(10_000)
  mobile.value = '13800138002'
  expect(sms.changeCode.value).toBe(true)
  // `sentTo` still holds the first number until the second request succeeds.
  expect(sms.hasCode()).toBe(false)
  await sms.getCode()
  expect(getVerifyCode).toHaveBeenLastCalledWith({ mobile: '13800138002' })
  expect(sms.hasCode()).toBe(true)
})
