/** In milliseconds: by then people have seen what their tap did, and mean the next one. */
const glance = 400
/** Another page or sheet has to be read first. */
const look = 1000
/** Who goes on tapping meanwhile hasn't begun to, but means it in the end. Until then nothing is ordered, paid or answered. */
const longest = 2500
const wary = '.wary, [role=dialog] .pair > .button'
const fingertip = 24

const tappable = 'button, a, label, [role=button], [role=radio], [role=checkbox], [role=tab], [role=option]'
const wayBack = '[aria-label="返回"]'

/** What a tap there is for: a control, or the page, sheet or tab bar itself. All ways back are one, wherever they lead. */
function aimAt(element: Element | null) {
  const control = element?.closest(tappable)
  const layer = element?.closest('.layer, .page, .tab-bar')
  return {
    layer,
    thing: control?.matches(wayBack) ? wayBack : (control ?? layer),
    state: control?.getAttribute('aria-pressed') ?? control?.getAttribute('aria-checked') ?? control?.textContent,
  }
}

/**
 * People tap twice, and the second tap lands on what has come under the finger meanwhile: the next page, a sheet, the
 * next row, or the opposite of what they wanted. There it counts only once there was time to see what came.
 */
export function dropSecondTaps() {
  let last: ({ x: number; y: number; seen: (Element | null | undefined)[] } & ReturnType<typeof aimAt>) | undefined
  /** The page or sheet where something else lies there now than what was tapped, and since when. */
  let other: Element | null | undefined
  let since = 0
  let watchedAt = 0
  let touchedAt = 0
  let isHasty = false
  let watching: ReturnType<typeof setInterval> | undefined

  function forget() {
    clearInterval(watching)
    last = undefined
  }
  function watch(now = performance.now()) {
    if (!last || now - touchedAt > longest) return forget()
    const { layer, thing, state } = aimAt(document.elementFromPoint(last.x, last.y))
    const its = thing === last.thing && state === last.state ? undefined : layer
    if (its !== other) since = watchedAt
    other = its
    watchedAt = now
  }

  // A button that still waits for something hears of no click
  const touch = ({ timeStamp: at }: PointerEvent) => {
    isHasty = at - touchedAt < look
    touchedAt = at
  }
  document.addEventListener('pointerdown', touch, true)
  document.addEventListener(
    'click',
    (event) => {
      const { clientX: x, clientY: y, timeStamp: at, detail, target } = event
      // Keys and screen readers
      if (!detail || !(target instanceof Element)) return
      const aim = aimAt(target)
      // A mask lies over everything
      if (!aim.thing) return
      watch(at)
      // While such a button lights up, the tap lands on what it stands in
      const isWary = !!(target.closest(wary) ?? target.querySelector(wary))
      const isKnown = other === last?.layer || (!isWary && last?.seen.includes(other))
      const time = isKnown ? glance : isHasty && isWary ? longest : look
      if (last && other && Math.hypot(x - last.x, y - last.y) < fingertip && at - since < time) {
        event.preventDefault()
        event.stopPropagation()
        return
      }
      forget()
      // Who closes a sheet by a tap beside it has seen what it lies over
      const seen = aim.thing === aim.layer ? [...document.querySelectorAll('.layer, .page:not(.covered), .tab-bar')] : []
      last = { x, y, seen, ...aim }
      other = undefined
      watchedAt = at
      watching = setInterval(watch, 100)
    },
    true,
  )
  // Whoever scrolls has seen what comes
  document.addEventListener('pointercancel', forget, true)
}
