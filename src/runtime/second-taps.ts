/** In milliseconds: by then people have seen what their tap did, and mean the next one. */
const glance = 400
/** Another page or sheet has to be read first. */
const look = 1000
/** Whoever waited longer looks before they tap again. */
const longest = 5000
const fingertip = 24

const tappable = 'button, a, label, [role=button], [role=radio], [role=checkbox], [role=tab], [role=option]'
const wayBack = '[aria-label="返回"]'

/** What a tap there is for: a control, or the page or sheet itself. All ways back are one, wherever they lead. */
function aimAt(element: Element | null) {
  const control = element?.closest(tappable)
  const layer = element?.closest('.layer, .page')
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
  let last: ({ x: number; y: number; at: number } & ReturnType<typeof aimAt>) | undefined
  /** The page or sheet where something else lies there now than what was tapped, and since when. */
  let other: Element | null | undefined
  let since = 0
  let watchedAt = 0
  let watching: ReturnType<typeof setInterval> | undefined

  function forget() {
    clearInterval(watching)
    last = undefined
  }
  function watch(now = performance.now()) {
    if (!last || now - last.at > longest) return forget()
    const { layer, thing, state } = aimAt(document.elementFromPoint(last.x, last.y))
    const its = thing === last.thing && state === last.state ? undefined : layer
    if (its !== other) since = watchedAt
    other = its
    watchedAt = now
  }

  document.addEventListener(
    'click',
    (event) => {
      const { clientX: x, clientY: y, timeStamp: at, detail, target } = event
      // Keys and screen readers
      if (!detail || !(target instanceof Element)) return
      const aim = aimAt(target)
      // Over a mask people go on tapping while they wait
      if (!aim.thing) return void (last && (last.at = at))
      watch(at)
      if (last && other && Math.hypot(x - last.x, y - last.y) < fingertip && at - since < (other === last.layer ? glance : look)) {
        event.preventDefault()
        event.stopPropagation()
        return
      }
      forget()
      last = { x, y, at, ...aim }
      other = undefined
      watchedAt = at
      watching = setInterval(watch, 100)
    },
    true,
  )
  // Whoever scrolls has seen what comes
  document.addEventListener('pointercancel', forget, true)
}
