import { top } from './stack'

/** What was tapped last. iPhones give no focus to a button that is tapped. */
let tapped: HTMLElement | null = null
const noteTap = ({ target }: Event) => (tapped = target instanceof Element ? target.closest<HTMLElement>('button, a, [tabindex="0"]') : null)
document.addEventListener('click', noteTap, { capture: true, passive: true })

/** A place in a page or sheet: what has the focus there, and what can have it before that, the nearest first. */
interface FocusPlace {
  around?: Element | null
  stops: HTMLElement[]
}

const stopsIn = (around?: Element | null) => [...(around?.querySelectorAll<HTMLElement>('button, a, [tabindex="0"]') ?? [])]

function placeOf(from: Element | null): FocusPlace {
  const around = from?.closest('.page, [role="dialog"]')
  const stops = stopsIn(around)
  return { around, stops: stops.slice(0, stops.indexOf(from as HTMLElement) + 1).reverse() }
}

/** Back to what had it, or to what stands there now: after a deletion, the next row. */
function returnTo({ around, stops: [held, ...before] }: FocusPlace) {
  if (!held || held.isConnected) return moveFocus(held)
  const stops = stopsIn(around)
  const last = before.find((stop) => stop.isConnected)
  for (const stop of [...stops.slice(stops.indexOf(last!) + 1), last]) moveFocus(stop, false)
}

// Whoever goes by keys keeps their place when what they stand on goes away, or can't be pressed for a while
let stand: FocusPlace
const changes = new MutationObserver(() => returnTo(stand))
document.addEventListener('focusin', ({ target }) => {
  stand = placeOf(target as Element)
  changes.disconnect()
  if ((target as Element).matches(':focus-visible')) changes.observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] })
})
// Who goes on to another place gets there, whatever the page does about it. What goes away has nowhere to lead
document.addEventListener('focusout', ({ relatedTarget }) => relatedTarget && changes.disconnect(), { capture: true, passive: true })

/**
 * Where the focus stands when something covers it, to give it back later. A text field loses it at once and for good:
 * its keyboard would stay, and come back.
 */
export function heldFocus(): FocusPlace {
  // A tap leaves a caret in what was tapped. Once that is covered, browsers look for another place for it, in every frame
  getSelection()?.removeAllRanges()
  const held = document.activeElement as HTMLElement | null
  if (held?.matches('input, textarea')) held.blur()
  return placeOf(tapped?.isConnected && held?.contains(tapped) ? tapped : held)
}

/**
 * Brings the focus along to what just came to the front, so that a screen reader tells of it and keys work there.
 * Whoever is still somewhere that can be reached, such as on the tab bar or in a field that took the focus itself, stays.
 */
export function moveFocus(to: HTMLElement | null | undefined, preventScroll = true) {
  const now = document.activeElement
  if (!now || now === document.body || now.closest('[inert]')) to?.focus({ preventScroll })
}

/** To where it stood before something covered the page, or to the page itself. */
export function giveBackFocus(held?: FocusPlace) {
  if (held) returnTo(held)
  moveFocus(top.value?.scroller)
}

/** What is moving out of sight can no longer be reached. */
export function release(leaving: Element) {
  leaving.toggleAttribute('inert', true)
  leaving.ariaHidden = 'true'
}
