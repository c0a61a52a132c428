/**
 * Where the focus stands when something covers it, to give it back later. A text field loses it at once and for good:
 * its keyboard would stay, and come back.
 */
export function heldFocus(): HTMLElement | undefined {
  // A tap leaves a caret in what was tapped. Once that is covered, browsers look for another place for it, in every frame
  getSelection()?.removeAllRanges()
  const held = document.activeElement
  if (!(held instanceof HTMLElement) || held === document.body) return undefined
  if (!held.matches('input, textarea')) return held
  held.blur()
  return undefined
}

/**
 * Brings the focus along to what just came to the front, so that a screen reader tells of it and keys work there.
 * Whoever is still somewhere that can be reached, such as on the tab bar or in a field that took the focus itself, stays.
 */
export function moveFocus(to: HTMLElement | null | undefined) {
  const now = document.activeElement
  if (!now || now === document.body || now.closest('[inert]')) to?.focus({ preventScroll: true })
}

/** What is moving out of sight can no longer be reached. */
export function release(leaving: Element) {
  leaving.toggleAttribute('inert', true)
  leaving.ariaHidden = 'true'
}
