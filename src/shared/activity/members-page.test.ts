/*
 * Mounts the members page as a guest sees it, under three window settings, and counts its back
 * buttons: one is expected where the title bar is custom or absent, none where there is a bar.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, h } from 'vue'
import MembersPage from './MembersPage.vue'

/**
 * Hoisted because the mock factories run before the imports. `usePage` hands out this same object,
 * so a window set before mounting is the one that the page gets.
 */
const page = vi.hoisted(() => ({ window: {} }))
vi.mock('@/runtime/page', () => ({ pageKey: '', usePage: () => page }))
vi.mock('@/runtime/navigation', () => ({ pressBack: vi.fn() }))
vi.mock('@/shared/login/guard', () => ({ useLoginGuard: () => ({ guarded: vi.fn(), init: vi.fn() }) }))
vi.mock('./Activity.vue', () => ({ default: {} }))

it.each([
  ['a title bar of its own', {}, 0],
  ['none, as its content draws it', { navigationStyle: 'custom' }, 1],
  ['none at all', { titleNView: false }, 1],
])('lets guests go back from a page with %s', (_, window, buttons) => {
  setActivePinia(createPinia())
  page.window = window
  const place = document.createElement('div')
  createApp(() => h(MembersPage, { guestText: '登录后即可管理店铺' }, () => '内容')).mount(place)
  expect(place.textContent).toContain('登录后即可管理店铺')
  expect(place.querySelectorAll('[aria-label="返回"]')).toHaveLength(buttons)
})
