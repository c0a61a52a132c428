import { getCurrentScope, hasInjectionContext, inject, nextTick, onScopeDispose } from 'vue'
import { onShow, pageKey } from '@/runtime/page'
import { onReturn } from './on-return'

interface Kept {
  /** Asks anew; `isOther` after somebody else has logged in. */
  renew?: (isOther: boolean) => unknown
  isFailed: () => boolean
  retry: () => unknown
}

/** All that each page asks for. */
const parts = new WeakMap<object, Set<Kept>>()
let isRetrying = false

/**
 * Renews what a page shows when somebody comes back to it or somebody else logs in, and tries again what has failed
 * whenever the page shows. Who tries one part again means the whole page: all that failed there is asked for with it.
 * Gives back what notes that it is being asked for. Outside of a page nothing is renewed.
 */
export function keepFresh(part: Kept): () => void {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  if (!page) return () => {}

  const { renew, isFailed, retry } = part
  const scope = getCurrentScope()
  let isAsked = false
  async function unlessAsked(ask: () => unknown) {
    isAsked = false
    // The page may just be asking by itself, or for another choice
    await nextTick()
    if (scope?.active && !isAsked) ask()
  }
  if (renew) onReturn((isOther) => unlessAsked(() => renew(isOther)))
  onShow(() => unlessAsked(() => isFailed() && retry()))

  const all = parts.get(page) ?? new Set()
  parts.set(page, all.add(part))
  onScopeDispose(() => all.delete(part))
  return () => {
    isAsked = true
    if (isRetrying || !isFailed()) return
    isRetrying = true
    for (const other of all) if (other !== part && other.isFailed()) other.retry()
    isRetrying = false
  }
}
