import { onScopeDispose, ref, watch } from 'vue'
import { usePage } from '@/runtime/page'
import { twoDigits } from './dates'

/** Whole days, and the hours, minutes and seconds beside them, each with two digits. */
export const clockParts = (seconds: number) => ({
  days: Math.floor(seconds / 86_400),
  clock: [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits),
})

const pause = 3000

/**
 * Counts the seconds that the server gave down to 0 and then asks `onEnd` for what comes next, again every few seconds
 * until it is there: the server may be a little behind, or out of reach. It follows the clock, not its own ticks, and
 * rests while its page is covered: a page that comes back shows the right time at once.
 */
export function useCountdown(seconds: () => number | string | null | undefined, onEnd?: () => void) {
  const page = usePage()
  const left = ref(0)
  let end = 0
  let isOpen = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function tick() {
    clearTimeout(timer)
    const rest = Math.max(end - Date.now(), 0)
    left.value = Math.ceil(rest / 1000)
    if (!page.shown.value) return
    if (rest > 0) timer = setTimeout(tick, rest % 1000 || 1000)
    else if (isOpen && onEnd) {
      timer = setTimeout(tick, pause)
      onEnd()
    }
  }

  watch(
    seconds,
    (given) => {
      const total = Number(given) || 0
      end = Date.now() + total * 1000
      isOpen = total > 0
      tick()
    },
    { immediate: true },
  )
  watch(page.shown, tick)
  onScopeDispose(() => clearTimeout(timer))

  return { left }
}
