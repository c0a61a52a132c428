import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import type { OneTapListeners } from '@/phone/one-tap'
import { useSession } from '@/store/session'
import { startLogin } from './guard'
import './one-tap-screen'

const api = vi.hoisted(() => ({ thirdPartyLogin: vi.fn(), getUserInfo: vi.fn(), oneKeyLogin: vi.fn(), thirdLogin: vi.fn() }))
vi.mock('@/api/login', () => api)
vi.mock('@/api/social-login', () => api)

const phone = vi.hoisted(() => ({ oneTap: { init: vi.fn(), prefetch: vi.fn(), open: vi.fn(), close: vi.fn() }, authorise: vi.fn() }))
vi.mock('@/phone/one-tap', () => phone)
vi.mock('@/phone/social-login', () => phone)

const runtime = vi.hoisted(() => ({
  push: vi.fn(),
  topRoute: () => 'pages/user/user',
  pages: ['/pages/user/user'],
  openPages: () => runtime.pages,
  msg: vi.fn(),
  alert: vi.fn(async () => {}),
  loading: 0,
}))
vi.mock('@/runtime/navigation', () => runtime)
vi.mock('@/runtime/page', () => ({}))
vi.mock('@/runtime/feedback', () => ({
  msg: runtime.msg,
  alert: runtime.alert,
  showLoading: () => (runtime.loading = 1),
  hideLoading: () => (runtime.loading = 0),
  withLoading: async (work: () => Promise<unknown>) => {
    runtime.loading = 1
    return work().finally(() => (runtime.loading = 0))
  },
}))

const reply = (data: object) => ({ statusCode: 200, data })
const user = { id: 7, name: '小满' }
let screen: OneTapListeners

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
  runtime.loading = 1
  api.thirdPartyLogin.mockResolvedValue(reply({ code: 0, data: '1' }))
  api.getUserInfo.mockResolvedValue(reply({ code: 0, data: user }))
  api.oneKeyLogin.mockResolvedValue(reply({ code: 0, data: { access_token: 'a' } }))
  phone.oneTap.init.mockResolvedValue(undefined)
  phone.oneTap.prefetch.mockResolvedValue(true)
  phone.oneTap.open.mockImplementation((listeners: OneTapListeners) => {
    screen = listeners
    listeners.onOpen(true)
  })
})

/** The request wrapper starts a login before it hands such a reply on. */
async function lostSession() {
  await Promise.resolve()
  void startLogin()
  return reply({ code: 401 })
}

it.each([
  ['is switched off', () => api.thirdPartyLogin.mockResolvedValue(reply({ code: 0, data: 0 })), '/pages/public/login'],
  ['cannot be asked for', () => api.thirdPartyLogin.mockRejectedValue({}), '/pages/public/login'],
  ['is refused with a lost session', () => api.thirdPartyLogin.mockImplementation(lostSession), '/pages/public/login'],
  ['does not know the number', () => phone.oneTap.prefetch.mockResolvedValue(false), '/pagesB/login/login'],
  ['never answers', () => phone.oneTap.init.mockReturnValue(new Promise(() => {})), '/pagesB/login/login'],
])('opens one page when one-tap login %s', async (_, arrange, path) => {
  arrange()
  void startLogin()
  void startLogin()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(runtime.push.mock.calls).toEqual([[path]])
  expect(api.thirdPartyLogin).toHaveBeenCalledTimes(1)
  expect(useSession().shanIntoWebView).toBe('/pages/user/user')
  expect(runtime.loading).toBe(0)
})

it('asks nobody who has gone to another page meanwhile', async () => {
  void startLogin()
  runtime.pages = ['/pages/user/user', '/pages/goods/goods']
  await vi.advanceTimersByTimeAsync(3000)
  expect(phone.oneTap.open).not.toHaveBeenCalled()
  expect(runtime.loading).toBe(0)
})

it('can start again after a one-tap screen that never told whether it opened', async () => {
  phone.oneTap.open.mockImplementation(() => {})
  void startLogin()
  await vi.advanceTimersByTimeAsync(20_000)
  void startLogin()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(phone.oneTap.open).toHaveBeenCalledTimes(2)
})

async function openScreen() {
  const login = startLogin()
  await vi.advanceTimersByTimeAsync(2000)
  expect(phone.oneTap.open).toHaveBeenCalledTimes(1)
  return login
}

it.each([
  ['', () => {}],
  [', also when the user request fails once', () => api.getUserInfo.mockRejectedValueOnce({})],
])('logs in by one tap over the page that asked, without moving it%s', async (_, arrange) => {
  arrange()
  const login = openScreen()
  await vi.advanceTimersByTimeAsync(2000)
  void startLogin()
  void screen.onResult({ kind: 'token', token: 'carrier' })
  await vi.advanceTimersByTimeAsync(200)
  await login
  expect(api.oneKeyLogin).toHaveBeenCalledWith(expect.objectContaining({ source: 'app', token: 'carrier' }))
  expect(useSession()).toMatchObject({ hasLogin: true, userInfo: user })
  expect(phone.oneTap.close).toHaveBeenCalled()
  expect(runtime.push).not.toHaveBeenCalled()
  expect(phone.oneTap.open).toHaveBeenCalledTimes(1)
})

it('says so and stops waiting when the exchange fails', async () => {
  api.oneKeyLogin.mockRejectedValue({})
  void openScreen()
  await vi.advanceTimersByTimeAsync(2000)
  void screen.onResult({ kind: 'token', token: 'carrier' })
  await vi.advanceTimersByTimeAsync(200)
  expect(runtime.msg).toHaveBeenCalledTimes(1)
  expect(runtime.loading).toBe(0)
  void screen.onResult({ kind: 'closed' })
  await vi.advanceTimersByTimeAsync(0)
})

it('asks a new WeChat person for a phone and keeps no token in the storage', async () => {
  const identity = { type: 'weixin', open_id: 'o', unionid: 'u', name: 'n', avatar: 'a', provider_token: 'secret' }
  phone.authorise.mockResolvedValue(identity)
  api.thirdLogin.mockResolvedValue(reply({ code: 304 }))
  const login = openScreen()
  await vi.advanceTimersByTimeAsync(2000)
  screen.onWidget('customView_five')
  screen.onWidget('customView_two')
  await login
  expect(api.thirdLogin).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ source: 'app', type: 'weixin', open_id: 'o', unionid: 'u', provider_token: 'secret' }),
  )
  expect(JSON.parse(JSON.parse(localStorage.getItem('otherInfos')!))).toEqual({ type: 'weixin', open_id: 'o', unionid: 'u', name: 'n', avatar: 'a' })
  expect(runtime.push).toHaveBeenCalledExactlyOnceWith('/pagesB/login/bind-phone')
})
