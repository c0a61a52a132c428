import type { ObjectDirective } from 'vue'

const fitted = new WeakMap<HTMLTextAreaElement, string>()

function fit(field: HTMLTextAreaElement) {
  if (fitted.get(field) === field.value) return
  fitted.set(field, field.value)
  const page = field.closest('.scroller')
  const scrolled = page?.scrollTop ?? 0
  field.style.height = 'auto'
  field.style.height = `${field.scrollHeight}px`
  // Without the field's height the page may have been too short to stay where it was
  page?.scrollTo(0, scrolled)
}

/** As high as its text, where the browser doesn't know `field-sizing`: iPhones before iOS 26.2, Chromium before 123. */
export const vGrows: ObjectDirective<HTMLTextAreaElement> = CSS.supports('field-sizing', 'content')
  ? {}
  : {
      mounted(field) {
        fit(field)
        field.addEventListener('input', () => fit(field))
      },
      updated: fit,
    }
