import { beforeEach, expect, it, vi } from 'vitest'
import { hideLoading, loading, msg, showLoading, toast, withLoading } from './feedback'

beforeEach(() => {
  vi.useFakeTimers()
  hideLoading()
})

it.each(['', null, undefined, 0, false])('says nothing when there is nothing to say: %j', (nothing) => {
  msg(nothing)
  expect(toast.value).toBeUndefined()
})

it('shows a text for its time, a newer one in its place', () => {
  msg('一')
  vi.advanceTimersByTime(1000)
  msg('二')
  vi.advanceTimersByTime(1000)
  expect(toast.value?.title).toBe('二')
  vi.advanceTimersByTime(500)
  expect(toast.value).toBeUndefined()
})

it('ends the waiting however the work ends', async () => {
  await expect(withLoading(async () => Promise.reject(new Error()))).rejects.toThrow()
  expect(loading.value).toBeUndefined()
  showLoading()
  vi.advanceTimersByTime(15_000)
  expect(loading.value).toBeUndefined()
})
