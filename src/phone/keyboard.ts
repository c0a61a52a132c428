/** The keyboard leaves with the field's focus. */
export function hideKeyboard() {
  const focused = document.activeElement
  if (focused instanceof HTMLElement && focused.matches('input, textarea')) focused.blur()
}
