/*
 * Turns touches into a pull distance and a refresh. A touch counts only if it begins with the list
 * at its top and no refresh running; its end either springs back or holds the distance at the
 * threshold until `refresh` settles.
 */
import { ref, type Ref } from 'vue'

const threshold = 56

/** Pulling a list down by the finger, when it stands at its top, starts a refresh. */
export function usePullDown(scroller: Ref<HTMLElement | null>, refresh: () => Promise<unknown>) {
  const distance = ref(0)
  const refreshing = ref(false)
  let startedAt: number | undefined

  function start(event: TouchEvent) {
    startedAt = !refreshing.value && scroller.value?.scrollTop === 0 ? event.touches[0]?.clientY : undefined
  }

  function move(event: TouchEvent) {
    if (startedAt === undefined) return
    const pulled = (event.touches[0]?.clientY ?? startedAt) - startedAt
    // The list moves 0.4 px per px of finger: 140 px reach the threshold of 56, and from 210 px on
    // it stays at 84.
    distance.value = Math.max(0, Math.min(pulled * 0.4, threshold * 1.5))
  }

  async function end() {
    const far = distance.value >= threshold
    startedAt = undefined
    distance.value = far ? threshold : 0
    // A touch during a refresh also ends here, with the distance still at 56; without the second
    // check it would start another one.
    if (!far || refreshing.value) return
    refreshing.value = true
    try {
      await refresh()
    } finally {
      refreshing.value = false
      distance.value = 0
    }
  }

  return { distance, refreshing, listeners: { touchstart: start, touchmove: move, touchend: end, touchcancel: end } }
}
