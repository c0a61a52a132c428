import { getCurrentScope, hasInjectionContext, inject, nextTick, onActivated, onDeactivated, onScopeDispose } from 'vue'
import { onShow, pageKey, usePage } from '@/runtime/page'
import { onReturn } from './on-return'

interface Kept {
  /** Asks anew; `isOther` after somebody else has logged in. */
  renew?: (isOther: boolean) => unknown
  isFailed: () => boolean
  retry: () => unknown
}

interface Part extends Pick<Kept, 'isFailed' | 'retry'> {
  /** No answer came the last time; `undefined` before the first one has ended. */
  isLost?: boolean
  /** It was asked for once more by itself. */
  isSpent?: boolean
}

/** All that each page asks for. */
const parts = new WeakMap<object, Set<Part>>()
let isRetrying = false

function retryAll(failed: Part[]) {
  isRetrying = true
  for (const part of failed) part.retry()
  isRetrying = false
}

/**
 * Renews what a page shows when somebody comes back to it or somebody else logs in, and tries again what has failed
 * whenever the page shows. A tab that is kept beside the one in sight waits until it is opened.
 *
 * Who tries one part again means the whole page: all that failed there is asked for with it. And where the server
 * answers others, what got lost is asked for once more: not every part has words and a button of its own.
 *
 * Gives back what hears that the part is being asked for, and how that ended. Outside of a page nothing is renewed.
 */
export function keepFresh({ renew, isFailed, retry }: Kept): { begins: () => void; ends: (isLost: boolean) => void } {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  if (!page) return { begins() {}, ends() {} }

  const scope = getCurrentScope()
  let isAsked = false
  let isAside = false
  let due: (() => unknown) | undefined
  const tryFailed = () => isFailed() && retry()
  async function unlessAsked(ask: () => unknown) {
    isAsked = false
    // The page may just be asking by itself, or for another choice
    await nextTick()
    if (scope?.active && !isAsked) ask()
  }
  if (renew)
    onReturn((isOther) => {
      const ask = () => renew(isOther)
      if (isAside) due ??= ask
      else void unlessAsked(ask)
    })
  onShow(() => isAside || void unlessAsked(tryFailed))
  onDeactivated(() => (isAside = true))
  onActivated(() => {
    isAside = false
    void unlessAsked(due ?? tryFailed)
  })

  // Under another page nothing is asked for: when it shows again, what failed is tried anyway
  const { shown } = usePage()
  const part: Part = { isFailed: () => shown.value && !isAside && isFailed(), retry }
  const all = parts.get(page) ?? new Set()
  parts.set(page, all.add(part))
  onScopeDispose(() => all.delete(part))

  return {
    begins() {
      isAsked = true
      due = undefined
      if (!isRetrying && isFailed()) retryAll([...all].filter((other) => other !== part && other.isFailed()))
    },
    ends(isLost) {
      part.isLost = isLost
      if (!isLost) part.isSpent = false
      const others = [...all]
      if (!others.some((other) => other.isLost === false)) return
      const lost = others.filter((other) => other.isLost && !other.isSpent && other.isFailed())
      for (const other of lost) other.isSpent = true
      retryAll(lost)
    },
  }
}
