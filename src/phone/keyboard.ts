const focusedField = () => {
  const focused = document.activeElement
  return focused instanceof HTMLElement && focused.matches('input:not([type=checkbox]), textarea') ? focused : undefined
}

/** Somebody has the keyboard open. */
export const isTyping = () => !!focusedField()

/** The keyboard leaves with the field's focus. */
export const hideKeyboard = () => focusedField()?.blur()
