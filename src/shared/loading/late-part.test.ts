import { createApp } from 'vue'
import { expect, it, vi } from 'vitest'
import { latePart } from './late-part'

it('holds the place of a list until its code has come, over a bad network too', async () => {
  vi.useFakeTimers()
  const loader = vi
    .fn()
    .mockRejectedValueOnce(new Error('Failed to fetch'))
    .mockResolvedValue({ __esModule: true, default: () => '结果' })
  const place = document.createElement('div')
  createApp(latePart(loader)).mount(place)
  await vi.advanceTimersByTimeAsync(1000)
  expect(place.querySelector('[aria-busy]')).not.toBeNull()
  await vi.advanceTimersByTimeAsync(3000)
  expect(place.textContent).toBe('结果')
  vi.useRealTimers()
})
