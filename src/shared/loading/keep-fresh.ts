import { getCurrentScope, hasInjectionContext, inject, nextTick } from 'vue'
import { topRoute } from '@/runtime/navigation'
import { onHide, onShow, pageKey, usePage } from '@/runtime/page'
import { onReturn } from './on-return'

/** What was asked for so lately needs no renewal. */
const fresh = 1000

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
  let askedAt = -Infinity
  let isCovered = () => false
  if (hasInjectionContext() && inject(pageKey, undefined)) {
    const scope = getCurrentScope()
    const { path } = usePage()
    isCovered = () => `/${topRoute()}` !== path
    const soon = async (ask: () => unknown) => {
      // The page may just be asking by itself, or for another choice
      await nextTick()
      if (scope?.active && Date.now() - askedAt > fresh) ask()
    }
    // On the page above it may change right away
    onHide(() => (askedAt = -Infinity))
    if (renew)
      onReturn((isOther) => {
        if (isOther) askedAt = -Infinity
        return soon(() => renew(isOther))
      })
    onShow(() => soon(() => isFailed() && retry()))
  }
  // After a reload all pages ask at once, also those under the one on which something is about to change
  return () => (askedAt = isCovered() ? -Infinity : Date.now())
}
