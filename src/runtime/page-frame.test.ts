import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref, type Component } from 'vue'
import { AppShell, startRuntime } from '.'
import { redirect, switchTab } from './navigation'
import { onShow } from './page'
import { nextFrame } from './next-frame'

const pages: Component[] = []
const paths = ['/pages/news/news', '/pages/user/user', '/pages/order/order', '/pages/area/index'] as const
const broken = defineComponent(() => () => {
  throw new Error('No items')
})
const settled = () => new Promise((resolve) => setTimeout(resolve))
const text = () => document.querySelector('.page:not(.covered)')?.textContent

async function open(page: Component) {
  redirect(paths[pages.push(page) - 1]!)
  await settled()
}

beforeAll(() => {
  startRuntime({
    routes: [
      { path: '/pages/index/index', component: async () => ({ default: defineComponent(() => () => null) }) },
      ...paths.map((path, place) => ({ path, component: async () => ({ default: pages[place]! }) })),
    ],
    tabs: [{ path: '/pages/index/index', text: '', icon: '' }],
    title: '',
    icon: defineComponent(() => () => null),
  })
  createApp(AppShell).mount(document.body.appendChild(document.createElement('div')))
})
// The browser's history follows a frame later, and has to be there still
afterAll(nextFrame)
beforeEach(() => {
  switchTab('/pages/index/index')
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', async () => new Response())
})

it('offers to try again when a page could not be drawn', async () => {
  let works = false
  await open(defineComponent(() => () => (works ? '商品' : h(broken))))
  expect(text()).toContain('页面加载失败，点击重试')
  works = true
  document.querySelector<HTMLElement>('.page:not(.covered) .frame-note button')?.click()
  await settled()
  expect(text()).toContain('商品')
})

it("fails as well when new data can't be drawn", async () => {
  const data = ref<{ items?: string[] }>({ items: ['商品'] })
  await open(defineComponent(() => () => data.value.items!.join()))
  expect(text()).toContain('商品')
  data.value = {}
  await settled()
  expect(text()).toContain('页面加载失败')
})

it("leaves out the part that can't be drawn", async () => {
  await open(defineComponent(() => () => [h(broken), '其余']))
  expect(text()).toContain('其余')
  expect(text()).not.toContain('页面加载失败')
})

it('tells every part once that the page shows, whenever it joins', async () => {
  const log: string[] = []
  const late = ref(false)
  const part = defineComponent(() => {
    onShow(() => log.push('part'))
    return () => null
  })
  await open(
    defineComponent(() => {
      onShow(() => log.push('page'))
      return () => (late.value ? h(part) : null)
    }),
  )
  expect(log).toEqual(['page'])
  late.value = true
  await nextTick()
  expect(log).toEqual(['page', 'part'])
})
