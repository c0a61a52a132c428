import { onScopeDispose, ref, watch } from 'vue'

interface Options {
  count: () => number
  /** The slide in view at first. */
  start?: number
  /** Whether the last slide is followed by the first. */
  loop: boolean
  /** Milliseconds until the next slide comes by itself; 0 for never. */
  turnEvery: number
  /** Milliseconds of one turn. */
  turnTime: number
  /** Slides turn by themselves only while somebody can see them. */
  seen: () => boolean
}

const ease = (progress: number) => 1 - (1 - progress) ** 3

/** A share of the width, or a speed in widths a second: either turns to the next slide. */
const turnAt = { share: 0.25, speed: 0.6 }

/** A row of slides that follows the finger and comes to rest on one of them. */
export function useSlides({ count, start = 0, loop, turnEvery, turnTime, seen }: Options) {
  /** The slide in view. Lies between two slides while they move; beyond the ends it goes round. */
  const position = ref(start)
  const index = ref(start)
  /** Where they come to rest. A swipe counts from there, even when it begins while they still move. */
  let target = start
  const still = matchMedia('(prefers-reduced-motion: reduce)')
  let frame = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  const round = (value: number) => ((value % count()) + count()) % count()

  function restAt(next: number) {
    target = loop ? next : Math.min(Math.max(next, 0), count() - 1)
    index.value = round(target)
    cancelAnimationFrame(frame)
    const from = position.value
    const began = performance.now()
    const step = (now: number) => {
      const progress = still.matches ? 1 : Math.min(Math.max(now - began, 0) / turnTime, 1)
      if (progress === 1) target = round(target)
      position.value = progress < 1 ? from + (target - from) * ease(progress) : target
      if (progress < 1) frame = requestAnimationFrame(step)
    }
    frame = requestAnimationFrame(step)
    wait()
  }

  /** Whoever stands on a slide by the keyboard would lose their place with it. */
  let focused = false
  function focus({ type, target }: FocusEvent) {
    focused = type === 'focusin' && (target as Element).matches(':focus-visible')
    wait()
  }

  function wait() {
    clearTimeout(timer)
    if (turnEvery && count() > 1 && seen() && !focused) timer = setTimeout(() => restAt(target + 1), turnEvery)
  }

  let grip: { finger: number; x: number; width: number; position: number; at: number } | undefined
  let dragged = false

  function down({ clientX, currentTarget, pointerId }: PointerEvent) {
    if (count() < 2) return
    // Two fingers want something else, such as a larger picture
    if (grip && grip.finger !== pointerId) return cancel()
    cancelAnimationFrame(frame)
    clearTimeout(timer)
    grip = { finger: pointerId, x: clientX, width: (currentTarget as HTMLElement).clientWidth, position: position.value, at: performance.now() }
    dragged = false
  }

  function move({ clientX, currentTarget, pointerId }: PointerEvent) {
    if (!grip) return
    const moved = (clientX - grip.x) / grip.width
    if (!dragged && Math.abs(clientX - grip.x) < 6) return
    if (!dragged) (currentTarget as HTMLElement).setPointerCapture?.(pointerId)
    dragged = true
    const next = grip.position - moved
    const beyond = !loop && (next < 0 || next > count() - 1)
    position.value = beyond ? grip.position - moved / 3 : next
  }

  function up({ clientX }: PointerEvent) {
    if (!grip) return
    const moved = (grip.x - clientX) / grip.width
    const speed = (moved * 1000) / (performance.now() - grip.at)
    const turns = dragged && (Math.abs(moved) > turnAt.share || Math.abs(speed) > turnAt.speed)
    grip = undefined
    restAt(turns ? target + Math.sign(moved) : target)
  }

  /** The browser took the touch for itself, for example to scroll the page. */
  function cancel() {
    if (!grip) return
    grip = undefined
    restAt(target)
  }

  /** The end of a swipe is no tap. */
  function click(event: Event) {
    if (dragged) event.stopPropagation()
    dragged = false
  }

  /** Where a slide stands, in widths from the view. In a loop that is the nearer way round. */
  function offsetOf(slide: number): number {
    const offset = slide - position.value
    return loop && count() > 1 ? offset - count() * Math.round(offset / count()) : offset
  }

  watch([count, seen], wait, { immediate: true })
  onScopeDispose(() => {
    cancelAnimationFrame(frame)
    clearTimeout(timer)
  })

  return {
    index,
    offsetOf,
    turnTo: restAt,
    turn: (step: number) => restAt(target + step),
    listeners: { pointerdown: down, pointermove: move, pointerup: up, pointercancel: cancel },
    focus,
    click,
  }
}
