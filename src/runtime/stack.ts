import { computed, reactive, shallowReactive, shallowRef, watch, type Component, type ComponentPublicInstance } from 'vue'
import { followWith, settle } from './history'
import { nextFrame } from './next-frame'
import type { Address, Path } from './pages'
import { isOf, keepPlaces, keptPlaces, type Id, type Place, type Values } from './place'
import { parseAddress } from './query'
import type { Route, Tab, TitleBarOptions, WindowOptions } from './routes'
import { isSwiped } from './swipe'

export interface HookArguments {
  show: []
  hide: []
  unload: []
  reachBottom: []
  pageScroll: [top: number]
  titleButton: [index: number]
  tabTap: []
  searchTap: []
  searchConfirm: [text: string]
  backPress: []
  pullDownRefresh: []
  share: []
}
export type HookName = keyof HookArguments
type Listener = (...values: never[]) => unknown

/** A page that was opened. Each opening is a page of its own, also of the same path. */
export interface OpenPage extends Place {
  id: number
  path: Path
  route: Route
  window: WindowOptions & { titleNView: false | TitleBarOptions }
  listeners: Map<HookName, Set<Listener>>
  /** What the page exposes; null until it is drawn. */
  instance: ComponentPublicInstance | null
  scroller: HTMLElement | null
  /** What somebody tapped in the title bar while the page's code was still on its way. */
  early?: () => void
}

/** What the runtime needs to know of the app that it runs. */
export interface RuntimeSettings {
  routes: Route[]
  tabs: Tab[]
  /** Title of a page that names none. */
  title: string
  /** Who is logged in. What one person's pages were opened with is gone when somebody else logs in. */
  user?: () => Id | undefined
  /** Draws an icon by `name` and `size`. */
  icon: Component
  /** Hears of every page as it is opened, to `listen` to it. */
  onOpen?: (page: OpenPage) => void
}

/** "still" stands there at once, but drops taps for as long as the others move. */
export type Motion = 'push' | 'slide-in-bottom' | 'still' | 'none'

let settings: RuntimeSettings
let routes = new Map<string, Route>()
let tabPaths = new Set<string>()
let lastId = 0

const stack = shallowReactive<OpenPage[]>([])
/** Tabs that were opened stay alive, whichever of them is on the stack. */
const tabs = shallowReactive<OpenPage[]>([])
export const motion = shallowRef<Motion>('none')

/**
 * The page on top, once nothing moves any more. Who can be reached and what has the focus changes only then:
 * either makes the browser style whole pages anew, which would hold the movement up.
 */
export const front = shallowRef<OpenPage>()

export const runtime = () => settings
export const isTab = (path: string) => tabPaths.has(path)
export const top = computed<OpenPage | undefined>(() => stack.at(-1))
export const below = (page = top.value) => stack[stack.findIndex((other) => other === page) - 1]
export const openPages = (): readonly OpenPage[] => stack
/** Every living page, the tabs first, the one on top last. */
export const living = computed(() => [...tabs, ...stack.filter((page) => !tabs.includes(page))])

export function startRuntime(given: RuntimeSettings) {
  settings = given
  routes = new Map(given.routes.map((route) => [route.path, route]))
  tabPaths = new Set(given.tabs.map((tab) => tab.path))

  const { path, query } = parseAddress(location.pathname + location.search)
  const isAddressed = routes.has(path)
  const places = keptPlaces(user()).filter((place) => routes.has(place.path))
  const last = places.at(-1)
  // Who came by a link and reloads finds its page as it was
  const isThere = last?.path === path && JSON.stringify(last.query) === JSON.stringify(query)
  const targets: Target[] = isAddressed && !isThere ? [{ path, query }] : places
  if (!targets.length && given.tabs[0]) targets.push({ path: given.tabs[0].path, query: {} })
  stack.push(...targets.map(create))
  const addressed = isAddressed ? top.value : undefined

  document.addEventListener('visibilitychange', update)
  window.addEventListener('pagehide', keepStack)
  watch(user, passOn, { flush: 'sync' })
  followWith({ depth, isAtAddress: () => top.value === addressed, pressBack })
}

/** A page that was opened alone has the first tab to go back to. */
const depth = () => stack.length - (stack[0] && isTab(stack[0].path) ? 1 : 0) + openLayers().length

const user = () => settings.user?.()

type Target = Pick<Place, 'path' | 'query'> & Partial<Place>

function create({ path, query, handed = {}, givenBack = {}, owner = user(), title, memory = {} }: Target): OpenPage {
  const route = routes.get(path)!
  const window = reactive({ titleNView: {}, ...structuredClone(route.window ?? {}) })
  if (title && !window.navigationBarTitleText?.trim()) window.navigationBarTitleText = title
  const page: OpenPage = {
    id: ++lastId,
    path: route.path,
    query,
    handed: shallowReactive(handed),
    givenBack,
    owner,
    title,
    memory,
    route,
    window,
    listeners: new Map(),
    instance: null,
    scroller: null,
  }
  if (isTab(path)) tabs.push(page)
  settings.onOpen?.(page)
  return page
}

function clear({ route, query, handed, givenBack }: OpenPage) {
  for (const name of route.secret ?? []) delete query[name]
  for (const values of [handed, givenBack]) for (const name of Object.keys(values)) delete values[name]
}

/** Somebody logs in or out. What a guest had in hand becomes theirs; what somebody else had is gone, from the storage too. */
function passOn(to?: Id) {
  for (const page of living.value) {
    if (isOf(page, to)) page.owner ??= to
    else clear(page)
  }
  keepStack()
}

// Hooks

export function listen<Name extends HookName>(page: OpenPage, name: Name, listener: (...values: HookArguments[Name]) => unknown): () => void {
  const listeners = page.listeners.get(name) ?? new Set()
  page.listeners.set(name, listeners)
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** Runs the page's listeners and gives back what they returned. One that fails does not keep the others from running. */
export function emit<Name extends HookName>(page: OpenPage, name: Name, ...values: HookArguments[Name]): unknown[] {
  return [...(page.listeners.get(name) ?? [])].map((listener) => {
    try {
      return (listener as (...values: HookArguments[Name]) => unknown)(...values)
    } catch (reason) {
      console.error(reason)
      return undefined
    }
  })
}

/** For the title bar, which stands before the page does: what comes too early waits until the page is drawn. */
export function deliver<Name extends HookName>(page: OpenPage, name: Name, ...values: HookArguments[Name]) {
  if (page.instance) emit(page, name, ...values)
  else page.early = () => emit(page, name, ...values)
}

/** The page that people look at; none while the app is in the background. */
export const shownPage = shallowRef<OpenPage>()

/** The tab whose page has not heard of the tap yet: it may still be on its way. */
let tapped = ''

/** What tells that there is no network speaks of this moment alone. */
const isKept = (page: OpenPage) => !page.route.bundled && !hasSecret(page) && (isTab(page.path) || isOf(page, user()))
const hasSecret = ({ route, query, handed }: OpenPage) => route.secret?.some((name) => name in query || name in handed)
const keepStack = () => keepPlaces(stack.filter(isKept))

/** Tells pages that they were covered or uncovered. A page shows once it is drawn. */
export function update() {
  if (document.visibilityState === 'hidden') keepStack()
  const next = document.visibilityState === 'hidden' ? undefined : top.value
  const former = shownPage.value
  if (former && former !== next) {
    shownPage.value = undefined
    if (living.value.includes(former)) emit(former, 'hide')
  }
  if (next?.instance && next !== shownPage.value) {
    shownPage.value = next
    emit(next, 'show')
  }
  if (next?.path !== tapped) tapped = ''
  else if (next === shownPage.value) {
    tapped = ''
    emit(next, 'tabTap')
  }
  settle()
}

export function adopt(page: OpenPage, instance: ComponentPublicInstance | null) {
  page.instance = instance
}

/** The page's content stands: now it can show. */
export function drawn(page: OpenPage, scroller: HTMLElement | null) {
  page.scroller = scroller
  update()
  page.early?.()
  page.early = undefined
}

function close(pages: OpenPage[]) {
  lastPush.key = ''
  for (const page of pages) emit(page, 'unload')
  keepStack()
}

// Layers over a page: sheets, dialogs, panels. The back key closes the uppermost first.

interface Layer {
  /** Absent for layers over the whole app. */
  page?: OpenPage
  close: () => void
}

const layers = shallowReactive<Layer[]>([])
const openLayers = () => layers.filter(({ page }) => !page || page === top.value)
export function openLayer(layer: Layer): () => void {
  layers.push(layer)
  settle()
  return () => {
    const index = layers.indexOf(layer)
    if (index < 0) return
    layers.splice(index, 1)
    settle()
  }
}

/** Pages with a sheet or dialog over them, and `undefined` for the whole app: nothing there can be reached. */
const blocked = shallowReactive<(OpenPage | undefined)[]>([])
export const isBlocked = (page?: OpenPage) => blocked.includes(page)

export function block(page?: OpenPage): () => void {
  blocked.push(page)
  return () => void blocked.splice(blocked.indexOf(page), 1)
}

/** Closes the uppermost layer. Answers whether there was one. */
export function closeLayer(): boolean {
  const layer = openLayers().at(-1)
  layer?.close()
  return !!layer
}

// Navigation

function targetOf<P extends Path>(address: Address<P>): Target {
  const [path, values, title] = address as [path: string, values?: Values, title?: string]
  const target: Target = { path, query: {}, handed: {}, title }
  for (const [name, value] of Object.entries(values ?? {})) {
    if (value === undefined || value === null) continue
    if (typeof value === 'object') target.handed![name] = value
    else target.query[name] = String(value)
  }
  return target
}

/** A page's address, for whoever gets it from outside the app. Records can't go along. */
export function linkTo<P extends Path>(...address: Address<P>): string {
  const { path, query } = targetOf(address)
  const values = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  return [path, values.join('&')].filter(Boolean).join('?')
}

/** Forgotten whenever a page closes: what is tapped after that is meant. */
let lastPush = { key: '', at: 0 }

/** A second tap on the same thing, made before the page was there to see, opens it only once. */
function isSecondTap({ path, query }: Target): boolean {
  const key = path + JSON.stringify(query)
  const second = key === lastPush.key && performance.now() - lastPush.at < 500
  lastPush = { key, at: performance.now() }
  return second
}

/** Opens a page on top of the others. One without a title of its own is called `title` until it sets one. */
export function push<P extends Path>(...address: Address<P>) {
  open(targetOf(address))
}

/** The same for a link that comes from outside, such as "/pages/goods/goods?id=3". Answers whether there is such a page. */
export function pushLink(link: string, title?: string): boolean {
  const target = parseAddress(link)
  if (!routes.has(target.path)) {
    console.warn(`No such page: ${target.path}`)
    return false
  }
  open({ ...target, title })
  return true
}

function open(target: Target) {
  if (isTab(target.path)) return void switchTab(target.path as Path)
  if (isSecondTap(target)) return
  const page = create(target)
  motion.value = page.window.animationType ?? 'push'
  stack.push(page)
  update()
}

/** Closes the page on top, also a tab, and opens this one in its place. */
export function redirect<P extends Path>(...address: Address<P>) {
  openInstead(targetOf(address))
}

function openInstead(target: Target) {
  if (isTab(target.path)) switchTab(target.path as Path)
  else if (top.value) replace(top.value, create(target))
}

/** Takes a page out of the stack, wherever it stands there. */
function replace(page: OpenPage, ...instead: OpenPage[]) {
  const index = stack.indexOf(page)
  motion.value = page === top.value ? 'still' : 'none'
  stack.splice(index, 1, ...instead)
  if (tabs.includes(page)) tabs.splice(tabs.indexOf(page), 1)
  close([page])
  update()
}

/**
 * Navigation from one certain page, for what has to wait first: by then the page may be closed, and nothing happens,
 * or another one lies over it, which stays.
 */
export function navigationOf(page: OpenPage) {
  function takePlace(target: Target) {
    if (!stack.includes(page) || isTab(page.path)) return
    if (isTab(target.path)) replace(page)
    else replace(page, create(target))
  }

  return {
    /** Opens a page over this one, unless the person has gone elsewhere. */
    push<P extends Path>(...address: Address<P>) {
      if (page === top.value) open(targetOf(address))
    },
    pushLink(link: string, title?: string) {
      if (page === top.value) pushLink(link, title)
    },
    /** Closes this page. */
    back() {
      if (page === top.value) back()
      else if (stack.includes(page) && !isTab(page.path)) replace(page)
    },
    /** Closes this page and opens another one in its place. */
    redirect<P extends Path>(...address: Address<P>) {
      if (page === top.value) openInstead(targetOf(address))
      else takePlace(targetOf(address))
    },
    /** Closes every page and opens another one. Under a page that covers this one, it only takes this one's place. */
    relaunch<P extends Path>(...address: Address<P>) {
      if (page === top.value) openAlone(targetOf(address))
      else takePlace(targetOf(address))
    },
  }
}

/** Closes every page, the tabs too, and opens this one. */
export function relaunch<P extends Path>(...address: Address<P>) {
  openAlone(targetOf(address))
}

function openAlone(target: Target) {
  motion.value = 'none'
  const closed = living.value
  tabs.splice(0)
  stack.splice(0, stack.length, create(target))
  close(closed)
  update()
}

export function tapTab(path: Path) {
  tapped = path
  if (top.value?.path === path) update()
  else switchTab(path)
}

/** Answers whether there is such a tab. */
export function switchTab(path: Path): boolean {
  if (!isTab(path)) return false
  motion.value = 'none'
  const closed = stack.filter((page) => !tabs.includes(page)).reverse()
  stack.splice(0, stack.length, tabs.find((tab) => tab.path === path) ?? create({ path, query: {} }))
  close(closed)
  update()
  return true
}

/** Closes the topmost pages, but never the last one. A page that a link opened alone gives way to the first tab. */
export function back(steps = 1) {
  if (stack.length === 1) {
    const home = settings.tabs[0]?.path
    if (top.value && !isTab(top.value.path) && home) switchTab(home)
    return
  }
  const count = Math.min(steps, stack.length - 1)
  if (count < 1) return
  motion.value = isSwiped() ? 'none' : (top.value?.window.animationType ?? 'push')
  close(stack.splice(-count).reverse())
  // What the page below asks the server for would hold up its way into sight
  void nextFrame().then(update)
}

/** Goes back to the topmost page of this path; when there is none, opens it in place of the page on top. */
export function backTo<P extends Path>(...address: Address<P>) {
  const target = targetOf(address)
  const index = stack.findLastIndex((page) => page.path === target.path)
  if (index >= 0) back(stack.length - 1 - index)
  else openInstead(target)
}

/** The phone's back key, the browser's back button and the title bar's arrow. */
export function pressBack() {
  if (closeLayer()) return
  if (top.value && emit(top.value, 'backPress').includes(true)) return
  back()
}
