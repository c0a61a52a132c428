import { ref } from 'vue'

/** Less than this to the side, or more than `scroll` up or down, and the finger is scrolling. */
const least = 50
const scroll = 100

/** The opened row moves aside by a fifth of its width. */
const share = 0.2

/** Rows that a finger pushes to the left uncover a button. At most one is open. */
export function useRowSwipe() {
  const open = ref('')
  const held = ref({ row: '', offset: 0 })
  let start: { finger: number; row: string; x: number; y: number; room: number } | undefined
  let moved = false

  function sideways(x: number, y: number): 'left' | 'right' | undefined {
    if (Math.abs(x) < least || Math.abs(y) > scroll || (!moved && Math.abs(y) > Math.abs(x))) return undefined
    return x < 0 ? 'left' : 'right'
  }

  function down(event: PointerEvent, row: string) {
    // Two fingers push nothing aside
    if (start && start.finger !== event.pointerId) return cancel()
    const { offsetWidth } = event.currentTarget as HTMLElement
    start = { finger: event.pointerId, row, x: event.clientX, y: event.clientY, room: offsetWidth * share }
    moved = false
  }

  function move(event: PointerEvent) {
    if (!start) return
    const { row, room } = start
    const x = event.clientX - start.x
    const y = event.clientY - start.y
    if (!moved && (Math.abs(x) < 10 || Math.abs(y) > Math.abs(x))) return
    if (!moved) (event.currentTarget as HTMLElement).setPointerCapture?.(event.pointerId)
    moved = true
    held.value = { row, offset: Math.min(Math.max(x - (open.value === row ? room : 0), -room), 0) }
  }

  function up(event: PointerEvent) {
    if (start) {
      const direction = sideways(event.clientX - start.x, event.clientY - start.y)
      if (direction) open.value = direction === 'left' ? start.row : ''
    }
    cancel()
  }

  function cancel() {
    start = undefined
    held.value = { row: '', offset: 0 }
  }

  /** The end of a swipe is no tap. */
  function swallow(event: Event) {
    if (moved) event.stopPropagation()
    moved = false
  }

  return {
    open,
    close: () => (open.value = ''),
    /** How far a row stands aside. */
    shift: (row: string) => (held.value.row === row ? `${held.value.offset}px` : open.value === row ? `${-share * 100}%` : '0px'),
    isHeld: (row: string) => held.value.row === row,
    listeners: (row: string) => ({
      pointerdown: (event: PointerEvent) => down(event, row),
      pointermove: move,
      pointerup: up,
      pointercancel: cancel,
    }),
    swallow,
  }
}
