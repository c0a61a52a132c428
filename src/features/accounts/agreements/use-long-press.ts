import { onScopeDispose } from 'vue'

const patience = 500

/** Listeners for an element on which a finger that stays does something. A scroll cancels it. */
export function useLongPress(action: () => Promise<unknown>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancel = () => clearTimeout(timer)
  const start = () => {
    cancel()
    timer = setTimeout(() => action().catch(() => {}), patience)
  }
  onScopeDispose(cancel)
  return {
    pointerdown: start,
    pointerup: cancel,
    pointercancel: cancel,
    pointerleave: cancel,
    // The browser's own menu would lie over ours and end the press
    contextmenu: (event: Event) => event.preventDefault(),
  }
}
