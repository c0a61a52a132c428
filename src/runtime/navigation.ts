import { emit } from './hooks'
import { closeLayer } from './layers'
import type { Memory } from './memory'
import { nextFrame } from './next-frame'
import type { Address, Path } from './pages'
import { isOf, type Id, type Values } from './place'
import { parseAddress } from './query'
import { create, hasPage, isTab, keepStack, living, motion, noteTabTap, passOn, runtime, stack, tabs, top, update, type OpenPage, type Target } from './stack'
import { isSwiped } from './swipe'

export const openPages = (): readonly OpenPage[] => stack

/** Path of the page on top, without the leading slash. */
export const topRoute = () => top.value?.path.slice(1) ?? ''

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

function close(pages: OpenPage[]) {
  lastPush.key = ''
  for (const page of pages) emit(page, 'unload')
  keepStack()
}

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
  if (!hasPage(target.path)) {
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

/** The same for one that is open already. Its parts remember what they would after a reload. */
export function openAnew({ path, query, handed, givenBack, title, memory }: OpenPage) {
  openAlone({ path, query, handed: { ...handed }, givenBack, title, memory: JSON.parse(JSON.stringify(memory)) as Memory })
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
  noteTabTap(path)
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
    if (top.value && !isTab(top.value.path)) goHome()
    return
  }
  const count = Math.min(steps, stack.length - 1)
  if (count < 1) return
  motion.value = isSwiped() ? 'none' : (top.value?.window.animationType ?? 'push')
  close(stack.splice(-count).reverse())
  // What the page below asks the server for would hold up its way into sight
  void nextFrame().then(update)
}

/**
 * Somebody logs in or out. Whoever comes after somebody else finds no page that was opened with something of theirs, be
 * it a record or the number of an order. Those that everybody can read stay, and so do those that need nothing.
 */
export function changeUser(to?: Id) {
  const holds = ({ route, query, handed }: OpenPage) => Object.keys({ ...handed, ...(route.personal && query) }).length > 0
  const left = stack.filter((page) => !isTab(page.path) && !isOf(page, to) && holds(page))
  passOn(to)
  if (!left.length) return
  motion.value = 'none'
  stack.splice(0, stack.length, ...stack.filter((page) => !left.includes(page)))
  if (!stack.length) goHome()
  close(left)
  update()
}

function goHome() {
  const home = runtime().tabs[0]?.path
  if (home) switchTab(home)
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
