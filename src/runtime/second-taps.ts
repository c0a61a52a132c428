/** In milliseconds: by then people have seen what came, and mean it. */
const haste = 1000
const longest = 2500
/** Two taps closer than this are one that slipped. */
const slip = 400
const fingertip = 24

const tappable = 'button, a, label, [role=button], [role=radio], [role=checkbox], [role=tab], [role=option]'
const wayBack = '.back, [aria-label="返回"]'
/** What it says, and whether it is on. */
const stateOf = (control: Element) => `${control.textContent} ${control.getAttribute('aria-pressed')}`
const controlAt = (x: number, y: number) => document.elementFromPoint(x, y)?.closest(tappable)
/** The page or sheet that it belongs to. */
const layerOf = (element: Element) => element.closest('.page, [role=dialog]')

/**
 * People tap twice, or thrice while they wait. When another page or sheet has come under the finger meanwhile, the further
 * taps would open or order what nobody has read: they count for nothing, unless they only lead further back. On the same
 * page people see what they do, and take away one picture after another: there only a slip counts for nothing, where it
 * would meet the next row, or undo what the first tap did.
 */
export function dropSecondTaps() {
  let first: { x: number; y: number; at: number; control: Element; state: string; layer: Element | null } | undefined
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
      const control = target.closest(tappable)
      const layer = layerOf(target)
      const isSoon = !!first && (layer === first.layer ? at - first.at < slip : isHasty && at - first.at < longest && !control?.matches(wayBack))
      const hasChanged = () => controlAt(first!.x, first!.y) !== first!.control || stateOf(first!.control) !== first!.state
      if (isSoon && Math.hypot(x - first!.x, y - first!.y) < fingertip && hasChanged()) {
        event.preventDefault()
        event.stopPropagation()
      } else first = control ? { x, y, at, control, state: stateOf(control), layer } : undefined
    },
    true,
  )
  // Whoever scrolls has seen what comes
  document.addEventListener('pointercancel', () => (first = undefined), true)
}
