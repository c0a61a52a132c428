const fitted = new WeakMap<Element, string>()

/** As high as its text, where the browser doesn't know `field-sizing`: iPhones before iOS 26.2, Chromium before 123. */
export function fitHeight(field: HTMLElement & { value: string }) {
  if (CSS.supports('field-sizing', 'content') || fitted.get(field) === field.value) return
  fitted.set(field, field.value)
  const page = field.closest('.scroller')
  const scrolled = page?.scrollTop ?? 0
  field.style.height = 'auto'
  field.style.height = `${field.scrollHeight}px`
  // Without the field's height the page may have been too short to stay where it was
  page?.scrollTo(0, scrolled)
}
