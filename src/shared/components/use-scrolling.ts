import { computed, ref, watch } from 'vue'
import { onPageScroll, usePage } from '@/runtime/page'

/** Less than this is an unsteady finger. */
const decided = 24
/** While so little has passed there is no reason to hide anything. */
const start = 180
/** After so many milliseconds without a move it stands still. */
const pause = 400

/** How the page scrolls, or an `area` of its own inside it: what lies over the text gives way to whoever reads on. */
export function useScrolling(area?: () => HTMLElement | null | undefined) {
  const top = ref(0)
  const moving = ref<'up' | 'down'>()
  const away = ref(false)
  let way: 'up' | 'down' | undefined
  let turnedAt = 0
  let rest: ReturnType<typeof setTimeout> | undefined

  function follow(now: number) {
    const next = now > top.value ? 'down' : 'up'
    if (next !== way) turnedAt = top.value
    moving.value = way = next
    top.value = now
    if (now < start) away.value = false
    else if (Math.abs(now - turnedAt) >= decided) away.value = way === 'down'
    clearTimeout(rest)
    rest = setTimeout(() => (moving.value = undefined), pause)
  }

  if (area)
    watch(
      area,
      (element, _, onCleanup) => {
        if (!element) return
        const listener = () => follow(element.scrollTop)
        element.addEventListener('scroll', listener, { passive: true })
        onCleanup(() => element.removeEventListener('scroll', listener))
      },
      { immediate: true },
    )
  else {
    // What joins the page later finds it where it stands
    top.value = usePage().scroller()?.scrollTop ?? 0
    onPageScroll(follow)
  }

  return {
    top,
    moving: computed(() => moving.value),
    /** A head over a long list makes room: it goes while one scrolls down, and comes back with the first move up. */
    away,
  }
}
