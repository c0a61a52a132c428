/** Where the focus stands, to give it back later. A text field is left out: it would bring its keyboard back with it. */
export function heldFocus(): HTMLElement | undefined {
  const held = document.activeElement
  return held instanceof HTMLElement && held !== document.body && !held.matches('input, textarea') ? held : undefined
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
