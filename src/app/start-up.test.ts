/*
 * Runs launch and restoreSession against a real store and real localStorage, with navigation,
 * network and the completing of a session mocked. The tests cover the guide for first-time users,
 * sessions taken from storage or changed by another window, the no-network page, and what must
 * vanish when the token changes. Much of the start runs in promises nobody waits for, so most
 * tests call settled before they look.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { onNetworkChange, type NetworkStatus } from '@/phone/network'
import { push, redirect, topRoute } from '@/runtime/navigation'
import { hasDot, showTabDot } from '@/runtime/tab-bar'
import type { ChatMessage } from '@/api/types/message'
import { useChat } from '@/store/chat'
import { useSession } from '@/store/session'
import { launch, restoreSession } from './start-up'

vi.mock('@/runtime/navigation', () => ({ push: vi.fn(), redirect: vi.fn(), switchTab: vi.fn(), topRoute: vi.fn(() => 'pages/index/index') }))
// With a network reported, startWithoutNetwork returns before it needs openPages, which the
// navigation mock does not offer.
vi.mock('@/phone/network', () => ({ onNetworkChange: vi.fn(), networkType: async () => 'wifi', hasNetwork: async () => true }))
vi.mock('@/shared/login/session-user', () => ({ completeSession: vi.fn() }))

/**
 * A timer fires only after the promise callbacks already queued, so the unawaited parts of launch
 * get their turn first.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
})

// Only a value that Number turns into 1 counts as seen: true, 1 and the text "1" do, while the
// text "true" gives NaN and false gives 0, so both lead to the guide.
it.each([
  ['nothing', null, true],
  ['the text "true"', '"true"', true],
  ['false', 'false', true],
  ['true', 'true', false],
  ['1', '1', false],
  ['the text "1"', '"1"', false],
])('looks at the launch flag before it shows the guide: %s', async (_, stored, guide) => {
  if (stored) localStorage.setItem('launchFlag', stored)
  launch()
  await settled()
  expect(redirect).toHaveBeenCalledTimes(guide ? 1 : 0)
  expect(localStorage.getItem('launchFlag')).toBe(guide ? 'true' : stored)
})

it('keeps the guide for later when somebody comes by a link', async () => {
  // The single answer goes to loadExecution, the first in launch to ask for the route. It returns
  // before it writes the flag, which is why the next plain start can still show the guide.
  vi.mocked(topRoute).mockReturnValueOnce('pages/goods/goods')
  launch()
  await settled()
  expect(redirect).not.toHaveBeenCalled()
  expect(localStorage.getItem('launchFlag')).toBeNull()
})

it('shows no guide when the phone could not remember it', async () => {
  // A failed write makes loadExecution return before the redirect; otherwise the guide would come
  // back at every start.
  const setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  vi.stubGlobal('localStorage', { getItem: () => null, setItem })
  launch()
  await settled()
  expect(redirect).not.toHaveBeenCalled()
})

it.each([
  ['token and user', { access_token: 'abc' }, true, { name: '小满' }],
  ['a user alone', undefined, false, {}],
])('restores a session from %s', async (_, token, hasLogin, userInfo) => {
  localStorage.setItem('launchFlag', 'true')
  // This user has no id, so restoreSession also calls completeSession, which is mocked here and
  // leaves the name as it is.
  localStorage.setItem('userInfo', JSON.stringify({ name: '小满' }))
  if (token) localStorage.setItem('_token', JSON.stringify(token))
  restoreSession()
  await settled()
  expect(useSession()).toMatchObject({ hasLogin, userInfo })
})

it('goes along when another window logs out and somebody else logs in there', async () => {
  localStorage.setItem('_token', '{"access_token":"abc"}')
  localStorage.setItem('userInfo', '{"id":1}')
  restoreSession()
  launch()
  await settled()
  const change = (key: string, value: string | null) => {
    if (value) localStorage.setItem(key, value)
    else localStorage.removeItem(key)
    // A browser raises this event only in the other windows, so the test has to dispatch it by
    // hand after its own write.
    window.dispatchEvent(new StorageEvent('storage', { key }))
    return settled()
  }
  await change('_token', null)
  expect(useSession()).toMatchObject({ hasLogin: false, userInfo: {} })
  await change('_token', '{"access_token":"def"}')
  // Each key raises an event of its own, and restoreSession reads both keys each time, so the
  // session holds user 2 only after this second one.
  await change('userInfo', '{"id":2}')
  expect(useSession()).toMatchObject({ hasLogin: true, access_token: 'def', userInfo: { id: 2 } })

  // Storage is that window's business
  const written = vi.spyOn(Storage.prototype, 'setItem')
  const removed = vi.spyOn(Storage.prototype, 'removeItem')
  // The spies were set after the test's own writes, so any call they record comes from restoring
  // the session.
  window.dispatchEvent(new StorageEvent('storage', { key: '_token' }))
  await settled()
  expect([written, removed].flatMap(({ mock }) => mock.calls)).toEqual([])
  vi.restoreAllMocks()
})

it('tells once that the network is gone', () => {
  launch()
  const change = vi.mocked(onNetworkChange).mock.lastCall![0]
  const gone: NetworkStatus = { isConnected: false, networkType: 'none' }
  change(gone)
  // The mocked route has no leading slash; followNetwork adds one before it compares, finds the
  // page already on top and does not push it again.
  vi.mocked(topRoute).mockReturnValue('pages/no-network/no-network')
  change(gone)
  change({ isConnected: true, networkType: 'wifi' })
  expect(push).toHaveBeenCalledExactlyOnceWith('/pages/no-network/no-network')
})

it('takes the marks off the tabs when somebody logs out', async () => {
  launch()
  useSession().setToken({ access_token: 'a' })
  showTabDot('/pages/notice/notice')
  await settled()
  expect(hasDot('/pages/notice/notice')).toBe(true)
  // The watcher in forgetWhoLeft acts only when there was a former token, here on the change from
  // 'a' to none.
  useSession().logout()
  await settled()
  expect(hasDot('/pages/notice/notice')).toBe(false)
})

it('leaves nothing of one person to the next, also when nobody logged out between them', () => {
  launch()
  const session = useSession()
  session.setToken({ access_token: 'a' })
  session.setUserinfo({ id: 1, name: '小满' })
  session.setPhone('13800138001')
  useChat().showMessages([{ msg_info: '在吗' } as ChatMessage])
  showTabDot('/pages/notice/notice')

  // No wait follows, because the watcher runs with flush 'sync': marks, phone number and chat are
  // gone when setToken returns. A later flush could wipe what already belongs to the next person.
  session.setToken({ access_token: 'b' })
  expect(session).toMatchObject({ hasLogin: true, userInfo: {}, user_mobile: '' })
  expect([localStorage.getItem('userInfo'), hasDot('/pages/notice/notice'), useChat().privateMassagerObject]).toEqual([null, false, []])
})
