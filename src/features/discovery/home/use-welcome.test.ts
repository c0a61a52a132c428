import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { getStorageSync } from '@/phone/storage'
import { useSession } from '@/store/session'
import { useWelcome } from './use-welcome'

const { push, mallRegister, giftpackageHome, getMyDetails, startLogin, page } = vi.hoisted(() => ({
  push: vi.fn(),
  mallRegister: vi.fn(),
  giftpackageHome: vi.fn(),
  getMyDetails: vi.fn(),
  startLogin: vi.fn(),
  page: { shown: { value: true } },
}))
vi.mock('@/api/home', () => ({ mallRegister, giftpackageHome }))
vi.mock('@/api/user-centre', () => ({ getMyDetails }))
vi.mock('@/shared/login/guard', () => ({ startLogin }))
vi.mock('@/runtime/navigation', () => ({ push }))
vi.mock('@/runtime/page', () => ({ usePage: () => page, onUnload: () => {} }))

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
  vi.resetAllMocks()
  page.shown.value = true
  mallRegister.mockResolvedValue({ data: { code: 0, data: { code: 0 } } })
  giftpackageHome.mockResolvedValue({ data: { code: 0, data: { id: 8, image_url: 'gift-pack/8.png' } } })
  getMyDetails.mockResolvedValue({ data: { code: 401, message: '请先登录' } })
})

it('greets a new user once a run, and then offers the gift pack', async () => {
  const first = useWelcome()
  await first.greet()
  expect(first.image.value).toBe('dalibao.png')
  first.close()
  expect(first.image.value).toBeUndefined()

  const second = useWelcome()
  await second.greet()
  expect(second.image.value).toBe('gift-pack/8.png')
})

it('keeps out of sight while something else asks, and leaves the page usable until it has really come', async () => {
  const busy = ref(true)
  const { greeting, stands, image, greet } = useWelcome(() => busy.value)
  await greet()
  expect([greeting.value, image.value]).toEqual([false, undefined])
  busy.value = false
  expect([greeting.value, image.value]).toEqual([false, 'dalibao.png'])
  stands.value = true
  expect(greeting.value).toBe(true)
})

it('offers the gift pack when the greeting can not be had, and nothing when neither can', async () => {
  mallRegister.mockRejectedValue({ data: '' })
  const welcome = useWelcome()
  await welcome.greet()
  expect(welcome.image.value).toBe('gift-pack/8.png')

  giftpackageHome.mockRejectedValue({ data: '' })
  const other = useWelcome()
  await other.greet()
  expect(other.image.value).toBeUndefined()
})

it('tells the login pages where a guest wants to go', async () => {
  useSession().setFastLogin()
  const welcome = useWelcome()
  await welcome.greet()
  // The login page covers this one
  startLogin.mockImplementation(async () => void (page.shown.value = false))
  await welcome.accept()
  expect([getStorageSync('intoType'), getStorageSync('couponId')]).toEqual(['3', 8])
  expect(push).not.toHaveBeenCalled()
})

it.each([
  ['goes on by itself after a login that never left the page', true, 1],
  ['forgets the wish of a guest who did not log in', false, 0],
])('%s', async (_, loggedIn, opened) => {
  const welcome = useWelcome()
  await welcome.greet()
  startLogin.mockImplementation(async () => void (useSession().hasLogin = loggedIn))
  await welcome.accept()
  expect(getStorageSync('intoType')).toBe('')
  expect(push).toHaveBeenCalledTimes(opened)
})
