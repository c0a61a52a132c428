/** One clock for all strips of readers in sight: it stands still while there are none. */
const strips = new Set<() => void>()
let clock: ReturnType<typeof setInterval> | undefined

const observer = new IntersectionObserver((entries) => {
  for (const { target, isIntersecting } of entries) {
    const turn = turns.get(target)
    if (turn && isIntersecting) strips.add(turn)
    else if (turn) strips.delete(turn)
  }
  if (strips.size && !clock) clock = setInterval(() => strips.forEach((turn) => turn()), 3000)
  else if (!strips.size) {
    clearInterval(clock)
    clock = undefined
  }
})
const turns = new WeakMap<Element, () => void>()

/** Calls `turn` every few seconds while the element can be seen. Answers how to end it. */
export function turnInSight(element: Element, turn: () => void) {
  turns.set(element, turn)
  observer.observe(element)
  return () => {
    observer.unobserve(element)
    strips.delete(turn)
  }
}
