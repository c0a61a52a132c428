import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useSession } from '@/store/session'
import { useArrival } from './use-arrival'

const went = vi.hoisted(() => vi.fn())
const stack = vi.hoisted(() => ({ pages: [] as string[] }))
vi.mock('@/runtime/navigation', () => ({
  switchTab: (path: string) => went('tab', path),
  relaunch: (path: string, query: object) => went('relaunch', path, query),
  openPages: () => stack.pages.map((path) => ({ path })),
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
  ['', '', [home], false],
  ['', '', ['/pages/user/user'], true],
  ['', '', ['/pages/user/user', '/pages/goods/goods'], false],
  ['1', '', [home], true],
  ['', '3', [home], true],
])('knows whether a guest who gives up lands on the home tab: flag "%s", beginning "%s", from %s', (flag, intoType, pages, expected) => {
  localStorage.setItem('intoType', JSON.stringify(intoType))
  stack.pages = [...pages, '/pagesB/login/login', '/pages/public/login']
  expect(useArrival(flag).leavesHome()).toBe(expected)
})
