import { ref, type Ref } from 'vue'

/** Panels side by side that scroll sideways under the finger and snap into place. */
export function usePager(pager: Readonly<Ref<HTMLElement | null>>) {
  /** The panel in sight: the one that fills more than half of the width. */
  const index = ref(0)
  /** The panel that a tapped title scrolls to: those that pass by on the way don't count as shown. */
  let goal: number | undefined

  function turnTo(next: number, behavior?: ScrollBehavior) {
    const area = pager.value
    if (!area) return
    const isNear = Math.abs(next - index.value) === 1
    index.value = next
    goal = next
    area.scrollTo({ left: next * area.clientWidth, behavior: behavior ?? (isNear ? 'smooth' : 'instant') })
  }

  function follow() {
    const area = pager.value
    if (!area?.clientWidth) return
    const place = area.scrollLeft / area.clientWidth
    if (goal === undefined) index.value = Math.round(place)
    else if (Math.abs(place - goal) < 0.01) goal = undefined
  }

  /** A touch ends the scrolling that a tap began. */
  const take = () => (goal = undefined)

  return { index, turnTo, listeners: { scroll: follow, touchstart: take, wheel: take } }
}
