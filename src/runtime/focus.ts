import { top } from './stack'

/** What was tapped last. iPhones give no focus to a button that is tapped. */
let tapped: HTMLElement | null = null
const noteTap = ({ target }: Event) => (tapped = target instanceof Element ? target.closest<HTMLElement>('button, a, [tabindex="0"]') : null)
document.addEventListener('click', noteTap, { capture: true, passive: true })

/**
 * Where the focus stands when something covers it, to give it back later. A text field loses it at once and for good:
 * its keyboard would stay, and come back.
 */
export function heldFocus(): HTMLElement | undefined {
  // A tap leaves a caret in what was tapped. Once that is covered, browsers look for another place for it, in every frame
  getSelection()?.removeAllRanges()
  const held = document.activeElement
  if (!(held instanceof HTMLElement)) return undefined
  if (held.matches('input, textarea')) return void held.blur()
  if (tapped?.isConnected && held.contains(tapped)) return tapped
  return held === document.body ? undefined : held
}

/**
 * Brings the focus along to what just came to the front, so that a screen reader tells of it and keys work there.
 * Whoever is still somewhere that can be reached, such as on the tab bar or in a field that took the focus itself, stays.
 */
export function moveFocus(to: HTMLElement | null | undefined) {
  const now = document.activeElement
  if (!now || now === document.body || now.closest('[inert]')) to?.focus({ preventScroll: true })
}

/** To where it stood before something covered the page, or to the page itself: what was tapped may be gone by now, or have turned away. */
export function giveBackFocus(held: HTMLElement | undefined) {
  moveFocus(held)
  moveFocus(top.value?.scroller)
}

/** What is moving out of sight can no longer be reached. */
export function release(leaving: Element) {
  leaving.toggleAttribute('inert', true)
  leaving.ariaHidden = 'true'
}
