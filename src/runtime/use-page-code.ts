import { markRaw, ref, shallowRef, watch, type Component } from 'vue'
import { msg } from './feedback'
import type { OpenPage } from './stack'
import type { Route } from './routes'

const loaded = new WeakSet<Route>()

/** Without a network the phone may still hold the code of all pages. */
const canLoad = () => navigator.onLine || !!navigator.serviceWorker?.controller

/**
 * Loads a page's own code. Browsers never ask again for code that failed to load once: without a network
 * nothing is asked for, and after any other failure, such as a new release in place of this one, only
 * a fresh start of the app helps.
 */
export function usePageCode({ route }: OpenPage, isNeeded: () => boolean) {
  const content = shallowRef<Component>()
  const failed = ref(false)
  let spoilt = false

  async function load() {
    failed.value = !canLoad() && !route.bundled && !loaded.has(route)
    if (failed.value) return
    try {
      content.value = markRaw((await route.component()).default)
      loaded.add(route)
    } catch (reason) {
      console.error(reason)
      failed.value = spoilt = true
    }
  }

  async function retry() {
    const reached = await fetch('/', { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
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
