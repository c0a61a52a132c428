import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useSession } from '@/store/session'
import { useArrival } from './use-arrival'

const went = vi.hoisted(() => vi.fn())
vi.mock('@/runtime/navigation', () => ({
  switchTab: (path: string) => went('tab', path),
  relaunch: (path: string, query: object) => went('relaunch', path, query),
}))
vi.mock('@/runtime/page', () => ({ onShow: (listener: () => void) => listener() }))
vi.mock('@/shared/login/finish-login', () => ({
  finishLogin: () => went('to the page that asked'),
  leaveLoginPages: () => went('back'),
  hasGoneOn: () => false,
}))
vi.mock('@/shared/login/session-user', () => ({ keepToken: async () => {}, loadUser: async () => true }))
vi.mock('./device-fields', () => ({ reportDevice: async () => {} }))

const home = '/pages/index/index'

beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
})

it.each<[flag: string, intoType: unknown, fromOneTap: 0 | 1, went: unknown[]]>([
  ['1', '3', 1, ['to the page that asked']],
  ['1', '3', 0, ['tab', home]],
  ['2', '', 0, ['tab', home]],
  ['', '1', 0, ['relaunch', '/pagesA/task-center/index', { flag: 2 }]],
  ['', 3, 0, ['relaunch', '/pagesA/gift-pack/gift-pack', { couponId: '88' }]],
  ['', '2', 0, ['back']],
  ['', '', 0, ['back']],
])('takes a user who came with flag "%s", beginning "%s" and one-tap mark %i where they wanted to go', async (flag, intoType, fromOneTap, target) => {
  localStorage.setItem('intoType', JSON.stringify(intoType))
  localStorage.setItem('couponId', '88')
  useSession().setSYInitStatus(fromOneTap)
  await useArrival(flag).arrive({ access_token: 'a' })
  expect(went.mock.calls).toEqual([target])
  expect(localStorage.getItem('intoType')).toBeNull()
})

it.each([
  ['', '', false],
  ['1', '', true],
  ['', '3', true],
])('knows whether a guest who gives up lands on the home tab: flag "%s", beginning "%s"', (flag, intoType, expected) => {
  localStorage.setItem('intoType', JSON.stringify(intoType))
  expect(useArrival(flag).leavesHome()).toBe(expected)
})
