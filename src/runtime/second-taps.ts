/** In milliseconds: by then people have seen what came, and mean it. */
const haste = 1000
const longest = 2500
const fingertip = 24

const tappable = 'button, a, label, [role=button], [role=radio], [role=checkbox], [role=tab], [role=option]'
/** What it says, and whether it is on. */
const stateOf = (control: Element) => `${control.textContent} ${control.getAttribute('aria-pressed')}`
const controlAt = (x: number, y: number) => document.elementFromPoint(x, y)?.closest(tappable)

/**
 * People tap twice, or thrice while they wait. When what they tapped has given way to something else meanwhile, such as
 * the next page, a sheet, the next row or its own opposite, the further taps would open, order or undo what nobody has
 * read: they count for nothing. Going back several pages is meant.
 */
export function dropSecondTaps() {
  let first: { x: number; y: number; at: number; control: Element; state: string } | undefined
  let last = 0
  let isHasty = false
  const touch = ({ timeStamp: at }: PointerEvent) => {
    isHasty = at - last < haste
    last = at
  }
  // A button that still waits for something hears of no click
  document.addEventListener('pointerdown', touch, true)
  document.addEventListener(
    'click',
    (event) => {
      const { clientX: x, clientY: y, timeStamp: at, detail, target } = event
      // Keys and screen readers
      if (!detail || !(target instanceof Element)) return
      const isAgain = first && isHasty && at - first.at < longest && Math.hypot(x - first.x, y - first.y) < fingertip
      const control = target.closest(tappable)
      if (isAgain && !control?.matches('.back') && (controlAt(first!.x, first!.y) !== first!.control || stateOf(first!.control) !== first!.state)) {
        event.preventDefault()
        event.stopPropagation()
      } else first = control ? { x, y, at, control, state: stateOf(control) } : undefined
    },
    true,
  )
  // Whoever scrolls has seen what comes
  document.addEventListener('pointercancel', () => (first = undefined), true)
}
