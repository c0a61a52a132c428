import { computed, ref } from 'vue'

/** Less than this is a tap with an unsteady finger. */
const tapReach = 6

/** A stretch of the page's height, in px. */
export interface Stretch {
  top: number
  bottom: number
}

/** Where something that was let go comes to rest: where it is, or at the nearer end of what it would cover. */
export function restingPlace(own: Stretch, taken: readonly Stretch[], page: Stretch): number {
  const covered = taken.find(({ top, bottom }) => own.top < bottom && top < own.bottom)
  if (!covered) return own.top
  const height = own.bottom - own.top
  const above = covered.top - height
  const isFree = above >= page.top
  const isNearer = own.top - above < covered.bottom - own.top
  return isFree && (isNearer || covered.bottom + height > page.bottom) ? above : covered.bottom
}

/**
 * Lets something at the right edge be moved: it follows the finger, then springs back to the edge and keeps its new
 * height. It never leaves `page`, and never comes to rest on what is `taken`.
 */
export function useDrag(places: () => { own: Stretch; page: Stretch; taken: Stretch[] } | undefined) {
  const offset = ref({ x: 0, y: 0 })
  const dragging = ref(false)
  let start: { x: number; y: number; top: number; up: number; down: number } | undefined
  let moved = false

  function down(event: PointerEvent) {
    const { own, page } = places() ?? {}
    if (!own || !page) return
    const top = offset.value.y
    start = { x: event.clientX, y: event.clientY, top, up: top - (own.top - page.top), down: top + (page.bottom - own.bottom) }
    moved = false
  }

  function move(event: PointerEvent) {
    if (!start) return
    const x = event.clientX - start.x
    const y = event.clientY - start.y
    if (!moved && Math.hypot(x, y) < tapReach) return
    if (!moved) (event.currentTarget as Element).setPointerCapture?.(event.pointerId)
    moved = dragging.value = true
    offset.value = { x, y: Math.min(Math.max(start.top + y, start.up), start.down) }
  }

  function up() {
    const now = moved && start && places()
    start = undefined
    dragging.value = false
    const aside = now ? restingPlace(now.own, now.taken, now.page) - now.own.top : 0
    offset.value = { x: 0, y: offset.value.y + aside }
  }

  /** The end of a drag is no tap. */
  function swallow(event: Event) {
    if (!moved) return
    moved = false
    event.stopPropagation()
  }

  return {
    dragging,
    translate: computed(() => `${offset.value.x}px ${offset.value.y}px`),
    listeners: { pointerdown: down, pointermove: move, pointerup: up, pointercancel: up },
    swallow,
  }
}
