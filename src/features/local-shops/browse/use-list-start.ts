import type { Ref } from 'vue'
import { usePage } from '@/runtime/page'

/** Gives back what takes a page to the start of its list, for a list that begins anew. Whoever sees the start already stays. */
export function useListStart(list: Readonly<Ref<HTMLElement | null>>) {
  const page = usePage()
  return () => {
    const scroller = page.scroller()
    if (!scroller || !list.value) return
    const above = Number.parseFloat(getComputedStyle(list.value).scrollMarginTop) || 0
    const away = list.value.getBoundingClientRect().top - scroller.getBoundingClientRect().top - above
    if (away < 0) scroller.scrollTop += away
  }
}
