import { computed, ref } from 'vue'

/** Less than this is a tap with an unsteady finger. */
const tapReach = 6

/**
 * Lets something at the right edge be moved: it follows the finger, then springs back to the edge
 * and keeps its new height. It never leaves `room`, the distances up and down that are free.
 */
export function useDrag(room: () => { up: number; down: number }) {
  const offset = ref({ x: 0, y: 0 })
  const dragging = ref(false)
  let start: { x: number; y: number; top: number; room: { up: number; down: number } } | undefined
  let moved = false

  function down(event: PointerEvent) {
    const top = offset.value.y
    const free = room()
    start = { x: event.clientX, y: event.clientY, top, room: { up: top - free.up, down: top + free.down } }
    moved = false
  }

  function move(event: PointerEvent) {
    if (!start) return
    const x = event.clientX - start.x
    const y = event.clientY - start.y
    if (!moved && Math.hypot(x, y) < tapReach) return
    if (!moved) (event.currentTarget as Element).setPointerCapture?.(event.pointerId)
    moved = dragging.value = true
    offset.value = { x, y: Math.min(Math.max(start.top + y, start.room.up), start.room.down) }
  }

  function up() {
    start = undefined
    dragging.value = false
    offset.value = { x: 0, y: offset.value.y }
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
