type TextField = HTMLInputElement | HTMLTextAreaElement

const isOpen = (element: Element): element is TextField =>
  element.matches('input:not([type=checkbox], [type=radio], [type=file], [type=range]), textarea') && element.matches(':enabled:read-write')

/** Where the keyboard leads on to: the text field that follows in the same form. */
export function nextField(field: TextField): TextField | undefined {
  const fields = Array.from(field.form?.elements ?? []).filter(isOpen)
  return fields[fields.indexOf(field) + 1]
}
