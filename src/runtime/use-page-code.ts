import { markRaw, ref, shallowRef, watch, type Component } from 'vue'
import { msg } from './feedback'
import { mayStartAfresh, startAfresh } from './fresh-start'
import { nextFrame } from './next-frame'
import { runtime, top, type OpenPage } from './stack'
import type { Route } from './routes'

/** A page whose code is here is drawn in its first frame. */
const loaded = new WeakMap<Route, Component>()
/** What the page itself asks for goes first. */
const readingTime = 500
/** Over some networks requests hang for minutes. */
const patience = 15_000
const pause = 2000

/** Without a network the phone may still hold the code of all pages, as a developer's own computer does. */
const canLoad = () => import.meta.env.DEV || navigator.onLine || !!navigator.serviceWorker?.controller

async function codeOf(route: Route): Promise<Component> {
  let code = await route.component()
  // iPhones answer too early when two pages ask for the same file at once, as after a reload
  while (!code.default) {
    await nextFrame()
    code = await route.component()
  }
  const component = markRaw(code.default)
  loaded.set(route, component)
  return component
}

/** For the page that most likely comes next, while somebody still reads this one: it then opens without an empty moment. */
export function preparePage(path: string, after = readingTime) {
  const route = runtime().routes.find((one) => one.path === path)
  if (route && canLoad()) setTimeout(() => void codeOf(route).catch(() => {}), after)
}

/**
 * Loads a page's own code. Browsers never ask again for code that failed to load once: without a network
 * nothing is asked for, and after any other failure, such as a new release in place of this one, only
 * a fresh start of the app helps. It comes by itself where the host can give the app.
 */
export function usePageCode(page: OpenPage, isNeeded: () => boolean) {
  const { route } = page
  const content = shallowRef<Component>()
  const failed = ref(false)
  let spoilt = false

  async function load() {
    failed.value = !canLoad() && !route.bundled && !loaded.has(route)
    if (failed.value) return
    const tooLong = setTimeout(() => (failed.value = spoilt = true), patience)
    try {
      content.value = loaded.get(route) ?? (await codeOf(route))
    } catch (reason) {
      console.error(reason)
      spoilt = true
      void goOn()
    }
    clearTimeout(tooLong)
  }

  async function goOn() {
    if (await startAfresh()) return
    failed.value = true
    if (mayStartAfresh()) setTimeout(() => top.value === page && void goOn(), pause)
  }

  async function retry() {
    const reached = await fetch('/', { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(5000) }).catch(() => undefined)
    if (!reached) msg('当前网络状态不佳，请稍后再试')
    else if (!spoilt) await load()
    else location.reload()
  }

  /** The page could not be drawn: a retry makes it anew. */
  function drop() {
    content.value = undefined
    failed.value = true
  }

  // After a reload the pages far below wait until somebody goes back to them
  watch(isNeeded, (needed) => needed && !content.value && !failed.value && load(), { immediate: true })
  return { content, failed, retry, drop }
}
