import { beforeEach, expect, it, vi } from 'vitest'
import type { ComponentPublicInstance } from 'vue'
import { nextFrame } from './next-frame'
import type { HookName } from './stack'

// The browser's own history is walked in a real browser
vi.mock('./history', () => ({ followWith: vi.fn(), settle: vi.fn() }))

// The runtime lives as long as the app does, so every test starts one of its own
let stack: typeof import('./stack')
const log: string[] = []
const names = () => stack.openPages().map((page) => page.path)

function draw() {
  const page = stack.top.value!
  for (const name of ['show', 'hide', 'unload'] as HookName[]) stack.listen(page, name, () => log.push(`${name} ${page.path}`))
  stack.adopt(page, {} as ComponentPublicInstance)
  stack.drawn(page, null)
  return page
}

function start(address = '/') {
  history.replaceState(null, '', address)
  const page = (path: string) => ({ path, component: vi.fn() })
  stack.startRuntime({
    routes: ['/home', '/me', '/goods/list', '/goods/detail', '/login'].map(page),
    tabs: ['/home', '/me'].map((path) => ({ path, text: '', icon: '' })),
    title: '',
    icon: {},
  })
  draw()
}

beforeEach(async () => {
  vi.resetModules()
  stack = await import('./stack')
  log.length = 0
})

it('covers, uncovers and closes pages in order', async () => {
  start()
  stack.push('/goods/list')
  draw()
  stack.push('/goods/detail', { id: 3 })
  draw()
  stack.back(2)
  await nextFrame()
  expect(log).toEqual([
    'show /home',
    'hide /home',
    'show /goods/list',
    'hide /goods/list',
    'show /goods/detail',
    'unload /goods/detail',
    'unload /goods/list',
    'show /home',
  ])
})

it('keeps tabs alive while the pages over them close', () => {
  start()
  const home = stack.top.value
  stack.push('/goods/list')
  draw()
  stack.push('/me')
  expect(names()).toEqual(['/me'])
  draw()
  stack.switchTab('/home')
  expect(stack.top.value).toBe(home)
  expect(log).toContain('unload /goods/list')
  expect(log).not.toContain('unload /home')
})

it('opens a shared link alone, and goes home from it', () => {
  start('/goods/detail?id=7&name=%E6%B0%B4%E5%85%89')
  expect(stack.top.value?.query).toEqual({ id: '7', name: '水光' })
  stack.back()
  expect(names()).toEqual(['/home'])
})

it('hands every value over whole, whatever it holds', () => {
  start()
  stack.push('/goods/detail', { name: 'a&b=c?d/100%', city: 0, none: undefined })
  expect(stack.top.value?.query).toEqual({ name: 'a&b=c?d/100%', city: '0' })
  stack.push('./list?id=5&name=100%')
  expect(stack.top.value).toMatchObject({ path: '/goods/list', query: { id: '5', name: '100%' } })
  expect(stack.push('/nowhere')).toBe(false)
})

it('opens a page once for a double tap', () => {
  start()
  stack.push('/goods/detail', { id: 1 })
  stack.push('/goods/detail', { id: 1 })
  expect(names()).toEqual(['/home', '/goods/detail'])
  stack.push('/goods/detail', { id: 2 })
  expect(names()).toHaveLength(3)
})

it('goes back to the topmost page of a path, or opens it in place', () => {
  start()
  for (const id of [1, 2]) stack.push('/goods/detail', { id })
  stack.push('/login')
  stack.backTo('/goods/detail')
  expect(stack.top.value?.query.id).toBe('2')
  stack.push('/login')
  stack.backTo('/goods/list')
  expect(names()).toEqual(['/home', '/goods/detail', '/goods/detail', '/goods/list'])
})

it('closes a sheet first on a back press, then asks the page', () => {
  start()
  stack.push('/goods/list')
  const page = draw()
  const close = vi.fn(() => leave())
  const leave = stack.openLayer({ page, close })
  stack.pressBack()
  expect(close).toHaveBeenCalledOnce()
  const stay = stack.listen(page, 'backPress', () => true)
  stack.pressBack()
  expect(names()).toHaveLength(2)
  stay()
  stack.pressBack()
  expect(names()).toHaveLength(1)
})

it('closes a tab that another page takes the place of', () => {
  start()
  stack.redirect('/login')
  expect(log).toEqual(['show /home', 'unload /home'])
  expect(stack.living.value.map((page) => page.path)).toEqual(['/login'])
})

it('keeps a tap in the title bar for a page whose code is still on its way', () => {
  start()
  stack.push('/goods/list')
  const page = stack.top.value!
  const tapped = vi.fn()
  stack.deliver(page, 'titleButton', 1)
  stack.listen(page, 'titleButton', tapped)
  expect(tapped).not.toHaveBeenCalled()
  draw()
  stack.drawn(page, null)
  expect(tapped).toHaveBeenCalledExactlyOnceWith(1)
})

it('relaunches with nothing left of before', () => {
  start()
  const home = stack.top.value
  stack.push('/login')
  stack.relaunch('/home', { flag: 1 })
  expect(stack.living.value).toHaveLength(1)
  expect(stack.top.value).not.toBe(home)
  expect(stack.top.value?.query).toEqual({ flag: '1' })
})

it('tells a tab of a tap once it shows, and again when it shows already', () => {
  start()
  stack.tapTab('/me')
  const me = stack.top.value!
  stack.listen(me, 'tabTap', () => log.push('tap /me'))
  draw()
  stack.tapTab('/me')
  stack.switchTab('/home')
  stack.switchTab('/me')
  expect(log).toEqual(['show /home', 'hide /home', 'show /me', 'tap /me', 'tap /me', 'hide /me', 'show /home', 'hide /home', 'show /me'])
})

it('leaves a covered page without touching the one on top', () => {
  start()
  stack.push('/goods/list')
  const list = stack.navigationOf(draw())
  stack.push('/login')
  const login = stack.top.value
  list.push('/me')
  list.redirect('./detail', { id: 3 })
  expect(names()).toEqual(['/home', '/goods/detail', '/login'])
  expect(stack.top.value).toBe(login)
  expect(log).toContain('unload /goods/list')
  list.redirect('/goods/detail')
  list.back()
  expect(names()).toHaveLength(3)

  stack.navigationOf(stack.below()!).back()
  expect(names()).toEqual(['/home', '/login'])
  stack.navigationOf(stack.below()!).back()
  expect(names()).toEqual(['/home', '/login'])
  stack.navigationOf(login!).back()
  expect(names()).toEqual(['/home'])
})
