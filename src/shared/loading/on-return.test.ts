import { beforeEach, expect, it, vi } from 'vitest'
import { onReturn } from './on-return'

const hooks = vi.hoisted(() => ({ top: '', show: () => {}, hide: () => {} }))
vi.mock('@/runtime/navigation', () => ({ topRoute: () => hooks.top }))
vi.mock('@/runtime/page', () => ({
  usePage: () => ({ path: '/tasks' }),
  onShow: (listener: () => void) => (hooks.show = listener),
  onHide: (listener: () => void) => (hooks.hide = listener),
}))
beforeEach(() => void vi.useFakeTimers())

it.each([
  ['a page above it, however short', '/shop', 1, 1],
  ['a moment in the background', '/tasks', 60, 0],
  ['a night in the background', '/tasks', 28_800, 1],
])('renews after %s', (_case, top, seconds, times) => {
  hooks.top = 'tasks'
  const renew = vi.fn()
  onReturn(renew)
  hooks.show()
  expect(renew).not.toHaveBeenCalled()
  hooks.top = top.slice(1)
  hooks.hide()
  vi.advanceTimersByTime(seconds * 1000)
  hooks.top = 'tasks'
  hooks.show()
  expect(renew).toHaveBeenCalledTimes(times)
})
