import { createApp } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { late, latePart } from './late-part'

const { msg, hasNetwork } = vi.hoisted(() => ({ msg: vi.fn(), hasNetwork: vi.fn() }))
vi.mock('@/runtime/feedback', () => ({ msg }))
vi.mock('@/phone/network', () => ({ hasNetwork }))

const part = { __esModule: true, default: () => '结果' }

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('holds the place of a part until its code comes, and asks again for what got lost', async () => {
  const loader = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch')).mockResolvedValue(part)
  const place = document.createElement('div')
  createApp(latePart(loader)).mount(place)
  expect(place.querySelector('[aria-busy=true]')).not.toBeNull()
  await vi.advanceTimersByTimeAsync(0)

  hasNetwork.mockResolvedValueOnce(false)
  place.querySelector('button')!.click()
  await vi.advanceTimersByTimeAsync(0)
  expect(msg).toHaveBeenCalledWith('当前网络状态不佳，请稍后再试')

  hasNetwork.mockResolvedValueOnce(true)
  place.querySelector('button')!.click()
  await vi.advanceTimersByTimeAsync(0)
  expect(place.textContent).toBe('结果')
})

it('says so when a request hangs', async () => {
  hasNetwork.mockResolvedValueOnce(true)
  const place = document.createElement('div')
  createApp(late(() => new Promise<never>(() => {}))).mount(place)
  expect(place.textContent).toBe('')
  await vi.advanceTimersByTimeAsync(15_000)
  expect(place.textContent).toBe('加载失败，点击重试')
})
