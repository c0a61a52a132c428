import { afterAll, beforeEach, expect, it, vi } from 'vitest'
import { ref, type ComponentPublicInstance } from 'vue'
import { nextFrame } from './next-frame'
import type { HookName } from './hooks'

// The browser's own history is walked in a real browser
vi.mock('./history', () => ({ followWith: vi.fn(), followSoon: vi.fn() }))

// The runtime lives as long as the app does, so every test starts one of its own
const load = async () => ({
  ...(await import('./hooks')),
  ...(await import('./layers')),
  ...(await import('./navigation')),
  ...(await import('./stack')),
  ...(await import('./start')),
})
let stack: Awaited<ReturnType<typeof load>>

const picker = '/pagesB/free-face/more_project'
const password = '/pagesB/withdraw/new_password'
const receipt = '/pagesB/withdraw/withdraw_success'
const clients = '/pagesB/intent-client/client-list'
const paths = ['/pages/index/index', '/pages/user/user', '/pages/goods/list', '/pages/goods/goods', '/pages/public/login', picker] as const
const log: string[] = []
const names = () => stack.openPages().map((page) => page.path)

function draw() {
  const page = stack.top.value!
  for (const name of ['show', 'hide', 'unload'] as HookName[]) stack.listen(page, name, () => log.push(`${name} ${page.path}`))
  stack.adopt(page, {} as ComponentPublicInstance)
  stack.drawn(page, null)
  return page
}

const user = ref<number>()

function start(address = '/') {
  history.replaceState(null, '', address)
  stack.startRuntime({
    routes: [
      ...paths.map((path) => ({ path, component: vi.fn() })),
      { path: password, component: vi.fn(), secret: ['token'] },
      { path: receipt, component: vi.fn(), personal: true },
      { path: clients, component: vi.fn(), personal: true },
    ],
    tabs: (['/pages/index/index', '/pages/user/user'] as const).map((path) => ({ path, text: '', icon: '' })),
    title: '',
    icon: {},
    user: () => user.value,
  })
  draw()
}

// The browser's history follows a frame later, and has to be there still
afterAll(nextFrame)
beforeEach(async () => {
  user.value = 1
  sessionStorage.clear()
  vi.resetModules()
  stack = await load()
  log.length = 0
})

it('covers, uncovers and closes pages in order', async () => {
  start()
  stack.push('/pages/goods/list')
  draw()
  stack.push('/pages/goods/goods', { id: 3 })
  draw()
  stack.back(2)
  await nextFrame()
  expect(log).toEqual([
    'show /pages/index/index',
    'hide /pages/index/index',
    'show /pages/goods/list',
    'hide /pages/goods/list',
    'show /pages/goods/goods',
    'unload /pages/goods/goods',
    'unload /pages/goods/list',
    'show /pages/index/index',
  ])
})

it('keeps tabs alive while the pages over them close', () => {
  start()
  const home = stack.top.value
  stack.push('/pages/goods/list')
  draw()
  stack.push('/pages/user/user')
  expect(names()).toEqual(['/pages/user/user'])
  draw()
  stack.switchTab('/pages/index/index')
  expect(stack.top.value).toBe(home)
  expect(log).toContain('unload /pages/goods/list')
  expect(log).not.toContain('unload /pages/index/index')
})

it('opens a shared link alone, and goes home from it', () => {
  start('/pages/goods/goods?id=7&name=%E6%B0%B4%E5%85%89')
  expect(stack.top.value?.query).toEqual({ id: '7', name: '水光' })
  stack.back()
  expect(names()).toEqual(['/pages/index/index'])
})

it('hands texts over whole, whatever they hold, and records beside them', () => {
  start()
  stack.push('/pages/goods/list', { name: 'a&b=c?d/100%', category_id: 0, project_id: undefined })
  expect(stack.top.value?.query).toEqual({ name: 'a&b=c?d/100%', category_id: '0' })
  stack.push(picker, { selectList: ['光子嫩肤'] })
  expect(stack.top.value).toMatchObject({ query: {}, handed: { selectList: ['光子嫩肤'] } })
})

it('opens a link from outside, which can bring texts alone', () => {
  start()
  expect(stack.pushLink('/pages/goods/list?id=5&name=100%', '皮肤')).toBe(true)
  expect(stack.top.value).toMatchObject({ path: '/pages/goods/list', query: { id: '5', name: '100%' }, window: { navigationBarTitleText: '皮肤' } })
  stack.pushLink(`${picker}?selectList=["光子嫩肤"]`)
  expect(stack.top.value?.handed).toEqual({})
  expect(stack.pushLink('/nowhere')).toBe(false)
})

it('opens a page once for a double tap', () => {
  start()
  stack.push('/pages/goods/goods', { id: 1 })
  stack.push('/pages/goods/goods', { id: 1 })
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/goods'])
  stack.push('/pages/goods/goods', { id: 2 })
  expect(names()).toHaveLength(3)
})

it('goes back to the topmost page of a path, or opens it in place', () => {
  start()
  for (const id of [1, 2]) stack.push('/pages/goods/goods', { id })
  stack.push('/pages/public/login')
  stack.backTo('/pages/goods/goods', { id: 1 })
  expect(stack.top.value?.query.id).toBe('2')
  stack.push('/pages/public/login')
  stack.backTo('/pages/goods/list')
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/goods', '/pages/goods/goods', '/pages/goods/list'])
})

it('closes a sheet first on a back press, then asks the page', () => {
  start()
  stack.push('/pages/goods/list')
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
  stack.redirect('/pages/public/login')
  expect(log).toEqual(['show /pages/index/index', 'unload /pages/index/index'])
  expect(stack.living.value.map((page) => page.path)).toEqual(['/pages/public/login'])
})

it('keeps a tap in the title bar for a page whose code is still on its way', () => {
  start()
  stack.push('/pages/goods/list')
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
  stack.push('/pages/public/login')
  stack.relaunch('/pages/index/index', { flag: 1 })
  expect(stack.living.value).toHaveLength(1)
  expect(stack.top.value).not.toBe(home)
  expect(stack.top.value?.query).toEqual({ flag: '1' })
})

it('tells a tab of a tap once it shows, and again when it shows already', () => {
  start()
  stack.tapTab('/pages/user/user')
  const me = stack.top.value!
  stack.listen(me, 'tabTap', () => log.push('tap /pages/user/user'))
  draw()
  stack.tapTab('/pages/user/user')
  stack.switchTab('/pages/index/index')
  stack.switchTab('/pages/user/user')
  expect(log).toEqual([
    'show /pages/index/index',
    'hide /pages/index/index',
    'show /pages/user/user',
    'tap /pages/user/user',
    'tap /pages/user/user',
    'hide /pages/user/user',
    'show /pages/index/index',
    'hide /pages/index/index',
    'show /pages/user/user',
  ])
})

it('leaves a covered page without touching the one on top', () => {
  start()
  stack.push('/pages/goods/list')
  const list = stack.navigationOf(draw())
  stack.push('/pages/public/login')
  const login = stack.top.value
  list.push('/pages/user/user')
  list.redirect('/pages/goods/goods', { id: 3 })
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/goods', '/pages/public/login'])
  expect(stack.top.value).toBe(login)
  expect(log).toContain('unload /pages/goods/list')
  list.redirect('/pages/goods/goods', { id: 4 })
  list.back()
  expect(names()).toHaveLength(3)

  stack.navigationOf(stack.below()!).back()
  expect(names()).toEqual(['/pages/index/index', '/pages/public/login'])
  stack.navigationOf(stack.below()!).back()
  expect(names()).toEqual(['/pages/index/index', '/pages/public/login'])
  stack.navigationOf(login!).back()
  expect(names()).toEqual(['/pages/index/index'])
})

/** The phone has thrown the app out of its memory, or somebody reloads it. */
function reload() {
  dispatchEvent(new Event('pagehide'))
  return startAgain('reload')
}

async function startAgain(type: string) {
  vi.resetModules()
  stack = await load()
  vi.spyOn(performance, 'getEntriesByType').mockReturnValueOnce([{ type } as unknown as PerformanceEntry])
  start()
}

it('stands where it stood after a reload, with all that its pages were opened with', async () => {
  start()
  stack.push('/pages/goods/list', { name: '李小姐 13800138001' }, '皮肤')
  stack.push(picker, { selectList: ['光子嫩肤'] })
  stack.below()!.givenBack.chosenProjects = ['水光']
  await reload()
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/list', picker])
  expect(stack.below()).toMatchObject({ query: { name: '李小姐 13800138001' }, givenBack: { chosenProjects: ['水光'] }, title: '皮肤' })
  expect(stack.top.value?.handed).toEqual({ selectList: ['光子嫩肤'] })
  await startAgain('navigate')
  expect(names()).toEqual(['/pages/index/index'])
})

it('keeps no secret: its page gives way to the one under it', async () => {
  start()
  stack.push('/pages/goods/list')
  stack.push(password, { type: 'life', token: 'eyJhbGciOiJIUzI1NiJ9' })
  await reload()
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/list'])
  stack.push(password, { type: 'partner' })
  await reload()
  expect(names()).toHaveLength(3)
})

it("forgets what a page was opened with when it closes, or when somebody else logs in, but not what is a guest's", async () => {
  user.value = undefined
  start()
  stack.push(picker, { selectList: ['光子嫩肤'] })
  const { handed } = stack.top.value!
  stack.push('/pages/public/login')
  for (const id of [1, undefined, 1]) user.value = id
  expect(handed).toEqual({ selectList: ['光子嫩肤'] })
  expect(sessionStorage.place).toContain('光子嫩肤')
  user.value = undefined
  user.value = 2
  expect(handed).toEqual({})
  expect(sessionStorage.place).not.toContain('光子嫩肤')

  stack.push(picker, { selectList: ['水光'] })
  dispatchEvent(new Event('pagehide'))
  stack.back()
  expect(sessionStorage.place).not.toContain('水光')
})

it('closes what was opened with something of one person when somebody else logs in, and no other page', async () => {
  start()
  stack.push('/pages/goods/goods', { id: 3 })
  stack.push(receipt, { type: 'partner', price: '321.50', name: '鹭岛银行(6621)' })
  stack.push(picker, { selectList: ['光子嫩肤'] })
  stack.push('/pages/public/login')
  const all = names()
  for (const id of [undefined, 1]) user.value = id
  expect(names()).toEqual(all)
  user.value = 2
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/goods', '/pages/public/login'])
  expect(sessionStorage.place).not.toContain('321.50')
  // What is left is theirs now, also after a reload
  stack.back()
  await reload()
  expect(names()).toEqual(['/pages/index/index', '/pages/goods/goods'])

  // A page that a notice opened alone leaves nothing behind
  stack.relaunch(receipt, { type: 'partner', price: '8', name: '' })
  user.value = 1
  expect(names()).toEqual(['/pages/index/index'])
})

it('leaves the next person a list of their own, without the words that somebody else looked for there', () => {
  start()
  stack.push(clients)
  const { memory } = stack.top.value!
  memory.words = { value: '罗汀' }
  for (const id of [undefined, 1]) user.value = id
  expect(memory).toHaveProperty('words')
  user.value = 2
  expect(names()).toEqual(['/pages/index/index', clients])
  expect(memory).toEqual({})
  expect(sessionStorage.place).not.toContain('罗汀')
})

it("does not come back to somebody else's pages", async () => {
  start()
  stack.push(picker, { selectList: ['光子嫩肤'] })
  dispatchEvent(new Event('pagehide'))
  const left = sessionStorage.place as string
  user.value = 2
  sessionStorage.setItem('place', left)
  await startAgain('reload')
  expect(names()).toEqual(['/pages/index/index'])
})

it('works on when nothing more can be kept, and leaves nothing old', () => {
  start()
  const removeItem = vi.fn()
  const setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  vi.stubGlobal('sessionStorage', { setItem, removeItem })
  stack.push(picker, { selectList: ['光子嫩肤'] })
  dispatchEvent(new Event('pagehide'))
  vi.unstubAllGlobals()
  expect(removeItem).toHaveBeenCalledWith('place')
  expect(names()).toHaveLength(2)
})
