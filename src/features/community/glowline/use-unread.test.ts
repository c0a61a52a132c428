import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import { useSession } from '@/store/session'
import { useUnread } from './use-unread'

const commonApi = vi.hoisted(() => vi.fn())
const page = vi.hoisted(() => ({
  badge: '',
  shown: { value: false },
  setBadge: (_: number, badge: string) => (page.badge = badge),
  removeBadge: () => (page.badge = ''),
}))
vi.mock('@/api/app-config', () => ({ commonApi }))
vi.mock('@/runtime/page', () => ({ usePage: () => page, onShow: (listener: () => void) => listener() }))

const unread = (msg_count: number) => ({ data: { code: 0, data: { msg_count } } })

it('tells nobody how much is unread of whoever was here before, not even by a late answer', async () => {
  setActivePinia(createPinia())
  const session = useSession()
  session.userInfo = { id: 1 }
  let answer: (reply: object) => void = () => {}
  commonApi.mockResolvedValueOnce(unread(3)).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  useUnread(1)
  await vi.waitFor(() => expect(page.badge).toBe('3'))
  useUnread(1)
  session.userInfo = { id: 2 }
  await nextTick()
  expect(page.badge).toBe('')
  answer(unread(3))
  await new Promise((resolve) => setTimeout(resolve))
  expect(page.badge).toBe('')
})
