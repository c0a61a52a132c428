import { getCurrentScope, hasInjectionContext, inject, nextTick } from 'vue'
import { onShow, pageKey } from '@/runtime/page'
import { onReturn } from './on-return'

interface Kept {
  /** Asks anew; `isOther` after somebody else has logged in. */
  renew?: (isOther: boolean) => unknown
  isFailed: () => boolean
  retry: () => unknown
}

/**
 * Renews what a page shows when somebody comes back to it or somebody else logs in, and tries again what has failed
 * whenever the page shows. Gives back what notes that it was just asked for. Outside of a page nothing is renewed.
 */
export function keepFresh({ renew, isFailed, retry }: Kept): () => void {
  let isAsked = false
  if (hasInjectionContext() && inject(pageKey, undefined)) {
    const scope = getCurrentScope()
    async function unlessAsked(ask: () => unknown) {
      isAsked = false
      // The page may just be asking by itself, or for another choice
      await nextTick()
      if (scope?.active && !isAsked) ask()
    }
    if (renew) onReturn((isOther) => unlessAsked(() => renew(isOther)))
    onShow(() => unlessAsked(() => isFailed() && retry()))
  }
  return () => (isAsked = true)
}
