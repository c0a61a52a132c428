import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { useSession } from '@/store/session'
import { onReturn } from './on-return'

const hooks = vi.hoisted(() => ({ show: () => {}, hide: () => {} }))
const shown = ref(true)
vi.mock('@/runtime/navigation', () => ({ topRoute: () => 'tasks' }))
vi.mock('@/runtime/page', () => ({
  usePage: () => ({ path: '/tasks', shown }),
  onShow: (listener: () => void) => (hooks.show = listener),
  onHide: (listener: () => void) => (hooks.hide = listener),
}))
beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  shown.value = true
})

it.each([
  ['a page above it, however short', 'visible', 1, 1],
  ['a moment in the background', 'hidden', 60, 0],
  ['a night in the background', 'hidden', 28_800, 1],
] as const)('renews after %s', (_case, document, seconds, times) => {
  vi.spyOn(window.document, 'visibilityState', 'get').mockReturnValue(document)
  const renew = vi.fn()
  onReturn(renew)
  hooks.show()
  expect(renew).not.toHaveBeenCalled()
  hooks.hide()
  vi.advanceTimersByTime(seconds * 1000)
  hooks.show()
  expect(renew).toHaveBeenCalledTimes(times)
})

it('renews for the next person: at once, or as soon as they see the page', async () => {
  const renew = vi.fn()
  onReturn(renew)
  const login = (id: number) => {
    useSession().userInfo = { id }
    return nextTick()
  }
  await login(1)
  expect(renew.mock.calls).toEqual([[true]])

  shown.value = false
  await login(2)
  expect(renew).toHaveBeenCalledOnce()
  hooks.show()
  hooks.show()
  expect(renew.mock.calls).toEqual([[true], [true]])
})
