/** A key that only picks words from an input method. Safari tells it by the key code alone. */
export const picksWords = ({ isComposing, keyCode }: KeyboardEvent) => isComposing || keyCode === 229

/** Where a finger last was. */
let touched = 0

/** The text field in use, and the page or sheet that scrolls around it. */
function fieldInUse() {
  const field = document.activeElement
  const area = field?.closest<HTMLElement>('.scroller, [role=dialog]')
  return field?.matches('input, textarea') && area ? { field, area } : undefined
}

/** Brings the field above the keyboard; of a text that is higher than what is left, the line that was tapped. */
function showField() {
  const used = fieldInUse()
  if (!used) return
  const { field, area } = used
  const left = area.clientHeight - (parseFloat(area.style.scrollPaddingBottom) || 0)
  if (field.clientHeight < left) return field.scrollIntoView({ block: 'nearest' })
  const line = touched + 24 - area.getBoundingClientRect().top
  if (line > left) area.scrollBy(0, line - left)
}

/** What the browser brings into sight, such as the line that is being written, comes to stand above the bar. */
function keepAboveBar() {
  const used = fieldInUse()
  if (!used) return
  const { field, area } = used
  const bar = area.querySelector<HTMLElement>('.bottom-bar')
  area.style.scrollPaddingBottom = bar && !bar.contains(field) ? `${bar.offsetHeight}px` : ''
}

/**
 * Some phones lay the keyboard over the app instead of making room for it. Then the app keeps to what is left,
 * so that the bar at the bottom stays above it. On all phones the field in use stays in sight.
 */
export function keepAboveKeyboard() {
  const screen = window.visualViewport
  const { style } = document.documentElement
  let before = screen?.height ?? 0
  screen?.addEventListener('resize', () => {
    if (screen.scale > 1) return
    const covered = window.innerHeight - screen.height
    const open = covered > 100 // less than that is the browser's own bar
    style.setProperty('--keyboard', open ? `${covered}px` : '0px')
    // The phone's own edge lies under the keyboard
    if (open) style.setProperty('--safe-bottom', '0px')
    else style.removeProperty('--safe-bottom')
    if (open) window.scrollTo(0, 0)
    if (screen.height < before) showField()
    before = screen.height
  })
  document.addEventListener('pointerdown', ({ clientY }) => (touched = clientY), true)
  document.addEventListener('focusin', () => {
    keepAboveBar()
    // The keyboard's arrows lead on to fields that nobody tapped. Not at once, or a tap would end beside its field
    requestAnimationFrame(showField)
  })
}
