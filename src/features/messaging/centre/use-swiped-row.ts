import { ref } from 'vue'
import type { Id } from '@/api/types/common'

const least = 50
const drift = 100

/** One row of a list can be pushed aside: to the left it opens, to the right it closes. */
export function useSwipedRow() {
  const opened = ref<Id>()
  let start: { finger: number; x: number; y: number; opened?: Id } | undefined
  let isMoving = false

  function down({ clientX, clientY, pointerId }: PointerEvent) {
    // Two fingers push nothing aside
    if (start && start.finger !== pointerId) return up()
    start = { finger: pointerId, x: clientX, y: clientY, opened: opened.value }
    isMoving = false
  }

  function move(row: Id, { clientX, clientY }: PointerEvent) {
    if (!start) return
    const dx = clientX - start.x
    const dy = Math.abs(clientY - start.y)
    const isFar = Math.abs(dx) >= least
    if (dy > drift || (!isMoving && (!isFar || dy > Math.abs(dx)))) return
    isMoving = true
    // Back where it began, the finger has changed its mind
    if (isFar) opened.value = dx < 0 ? row : undefined
    else opened.value = start.opened
  }

  function up() {
    start = undefined
  }

  /** A tap on the open row closes it, and the end of a swipe is no tap at all. Answers whether the tap was meant for the row. */
  function isTap(row: Id): boolean {
    const wasMoving = isMoving
    isMoving = false
    if (wasMoving) return false
    const wasOpen = opened.value === row
    opened.value = undefined
    return !wasOpen
  }

  return { opened, down, move, up, isTap }
}
