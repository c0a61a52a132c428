/*
 * Drives MembersOnly and fetchUser with a mocked user request and the real session store between
 * them. The first test mounts the component and notes the user id whenever its content is set up,
 * so the list tells both when content appears and for whom. The second calls fetchUser on its own
 * while the stored token changes under it. Replies are queued one per request, so their order has
 * to match the order in which the requests go out.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick } from 'vue'
import { useSession } from '@/store/session'
import MembersOnly from './MembersOnly.vue'
import { fetchUser } from './session-user'

const getUserInfo = vi.hoisted(() => vi.fn())
vi.mock('@/api/login', () => ({ getUserInfo }))
vi.mock('@/runtime/page', () => ({ pageKey: '', usePage: () => ({ shown: { value: true } }), onShow: () => {}, onHide: () => {} }))
vi.mock('./guard', () => ({ useLoginGuard: () => ({ guarded: vi.fn(), init: vi.fn() }) }))

const answer = (id: number) => ({ data: { code: 0, data: { id, name: `用户${id}` } } })

it('shows its content to a user who is known, and makes it anew for the next one', async () => {
  setActivePinia(createPinia())
  const session = useSession()
  session.setToken({ access_token: 'first' })
  getUserInfo.mockRejectedValueOnce({})

  const opened: unknown[] = []
  const Form = defineComponent(() => {
    opened.push(session.userInfo.id)
    return () => h('form')
  })
  const place = document.createElement('div')
  createApp(() => h(MembersOnly, { guestText: '请登录' }, () => h(Form))).mount(place)

  const retry = await vi.waitUntil(() => place.querySelector('button'))
  expect([opened, retry.textContent]).toEqual([[], '加载失败，点击重试'])
  getUserInfo.mockResolvedValueOnce(answer(1))
  retry.click()
  await vi.waitFor(() => expect(opened).toEqual([1]))

  // The answer to a session that has ended since says nothing about the next one
  let late: (reply: object) => void = () => {}
  // The reply held back here belongs to the second session, and user 2 to the third. When user 3
  // arrives late, the token it was asked with is no longer the session's, so the list ends as [1,
  // 2].
  getUserInfo.mockReturnValueOnce(new Promise((resolve) => (late = resolve))).mockResolvedValueOnce(answer(2))
  session.logout()
  await nextTick()
  session.setToken({ access_token: 'second' })
  await nextTick()
  session.logout()
  await nextTick()
  session.setToken({ access_token: 'third' })
  await nextTick()
  late(answer(3))
  await vi.waitFor(() => expect(opened).toEqual([1, 2]))
})

it('keeps no record that came for whoever has logged in meanwhile in another window', async () => {
  setActivePinia(createPinia())
  const session = useSession()
  session.setToken({ access_token: 'first' })
  getUserInfo.mockImplementationOnce(async () => {
    // Only the stored token changes, while the store still holds "first": the comparison with the
    // storage is what turns user 2 away.
    localStorage.setItem('_token', '{"access_token":"other"}')
    return answer(2)
  })
  await fetchUser()
  expect(session.userInfo).toEqual({})
  getUserInfo.mockResolvedValueOnce(answer(2))
  session.enter({ access_token: 'other' })
  await fetchUser()
  expect(session.userInfo.id).toBe(2)
})
