import { onBeforeUnmount, type Ref } from 'vue'
import { recall, type Memory } from './memory'

/** How long a page that loads may take until it is as long as it was. */
const patience = 20_000

interface Parts {
  scroller: Readonly<Ref<HTMLElement | null>>
  content: Readonly<Ref<HTMLElement | null>>
  /** How far the page stands from its top: asking the browser for that would hold up whatever moves. */
  scrolled: Readonly<Ref<number>>
}

/**
 * Brings a page that a reload has drawn anew to where it stood. It grows while it loads, and a list page by page;
 * whoever touches it meanwhile decides for themselves.
 */
export function useScrollPlace(memory: Memory, { scroller, content, scrolled }: Parts) {
  let wanted: number = recall(memory, 'scrolled', () => wanted || Math.round(scrolled.value)) ?? 0

  const growth = new ResizeObserver(() => scroller.value?.scrollTo({ top: wanted, behavior: 'instant' }))
  const touches = ['pointerdown', 'wheel', 'keydown'] as const
  let timer: ReturnType<typeof setTimeout> | undefined

  function stop() {
    wanted = 0
    clearTimeout(timer)
    growth.disconnect()
    for (const touch of touches) window.removeEventListener(touch, stop)
  }
  onBeforeUnmount(stop)

  /** Its content stands now. */
  return function begin() {
    if (!wanted || !content.value) return
    growth.observe(content.value)
    timer = setTimeout(stop, patience)
    for (const touch of touches) window.addEventListener(touch, stop, { passive: true })
  }
}
