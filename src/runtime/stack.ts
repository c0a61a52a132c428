import { computed, reactive, shallowReactive, shallowRef, type Component, type ComponentPublicInstance } from 'vue'
import { followSoon } from './history'
import { emit, type Listeners } from './hooks'
import type { Path } from './pages'
import { isOf, keepPlaces, type Id, type Place } from './place'
import type { Route, Tab, TitleBarOptions, WindowOptions } from './routes'

/** A page that was opened. Each opening is a page of its own, also of the same path. */
export interface OpenPage extends Place {
  id: number
  path: Path
  route: Route
  window: WindowOptions & { titleNView: false | TitleBarOptions }
  listeners: Listeners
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

export const stack = shallowReactive<OpenPage[]>([])
/** Tabs that were opened stay alive, whichever of them is on the stack. */
export const tabs = shallowReactive<OpenPage[]>([])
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
/** Every living page, the tabs first, the one on top last. */
export const living = computed(() => [...tabs, ...stack.filter((page) => !tabs.includes(page))])

export function setUp(given: RuntimeSettings) {
  settings = given
  routes = new Map(given.routes.map((route) => [route.path, route]))
  tabPaths = new Set(given.tabs.map((tab) => tab.path))
}
export const hasPage = (path: string) => routes.has(path)

export const user = () => settings.user?.()

export type Target = Pick<Place, 'path' | 'query'> & Partial<Place>

export function create({ path, query, handed = {}, givenBack = {}, owner = user(), title, memory = {} }: Target): OpenPage {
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

function clear({ route, query, handed, givenBack, memory }: OpenPage) {
  for (const name of route.secret ?? []) delete query[name]
  // What somebody looked for among their clients or orders names people as well
  for (const values of [handed, givenBack, route.personal ? memory : {}]) for (const name of Object.keys(values)) delete values[name]
}

/** Somebody logs in or out. The pages become theirs, but without what somebody else had in hand: that is gone, from the storage too. */
export function passOn(to?: Id) {
  for (const page of living.value) {
    if (!isOf(page, to)) clear(page)
    page.owner = to ?? page.owner
  }
  keepStack()
}

/** The page that people look at; none while the app is in the background. */
export const shownPage = shallowRef<OpenPage>()

/** The tab whose page has not heard of the tap yet: it may still be on its way. */
let tapped = ''
export const noteTabTap = (path: string) => (tapped = path)

/** What tells that there is no network speaks of this moment alone. */
const isKept = (page: OpenPage) => !page.route.bundled && !hasSecret(page)
const hasSecret = ({ route, query, handed }: OpenPage) => route.secret?.some((name) => name in query || name in handed)
export const keepStack = () => keepPlaces(stack.filter(isKept))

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
  followSoon()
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
