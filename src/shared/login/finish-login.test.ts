import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { defineComponent } from 'vue'
import { startRuntime } from '@/runtime'
import { openPages, push, relaunch, switchTab } from '@/runtime/navigation'
import type { Address, Path } from '@/runtime/pages'
import { returnTo } from './finish-login'
import { nextFrame } from '@/runtime/next-frame'

const tabs = ['/pages/index/index', '/pages/user/user'] as const
const others = ['/pages/goods/goods', '/pages/order/order', '/pages/public/login', '/pagesB/login/bind-phone'] as const

beforeAll(() => {
  const nothing = defineComponent({ template: '' })
  startRuntime({
    title: '',
    icon: nothing,
    tabs: tabs.map((path) => ({ path, text: '', icon: '' })),
    routes: [...tabs, ...others].map((path) => ({ path, component: async () => ({ default: nothing }) })),
  })
})
// The browser's history follows a frame later, and has to be there still
afterAll(nextFrame)
beforeEach(() => void switchTab('/pages/index/index'))

const [home, me, goods, order, login, bind] = [...tabs, ...others]

it.each<[string, Path[], Path | '', Path[]]>([
  ['a tab', [goods, login], me, [me]],
  ['the page under the login', [goods, login], goods, [home, goods]],
  ['a page further down, past the login pages', [goods, order, login, bind], goods, [home, goods]],
  ['the topmost of two pages with the same route', [goods, goods, login], goods, [home, goods, goods]],
  ['the page under the login when nobody asked', [order, login, bind], '', [home, order]],
  ['where somebody has gone meanwhile', [goods, login, bind, order], goods, [home, goods, order]],
])('returns to %s', (_, opened, route, left) => {
  opened.forEach((path, id) => push(...([path, { id }] as Address)))
  returnTo(route)
  expect(openPages().map(({ path }) => path)).toEqual(left)
})

it('goes home when there are only login pages', () => {
  relaunch(login)
  push(bind)
  returnTo('')
  expect(openPages().map(({ path }) => path)).toEqual([home])
})
