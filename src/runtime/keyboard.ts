/**
 * Some phones lay the keyboard over the app instead of making room for it. Then the app keeps to what is left,
 * so that the field and the bar at the bottom stay above it.
 */
export function keepAboveKeyboard() {
  const screen = window.visualViewport
  screen?.addEventListener('resize', () => {
    if (screen.scale > 1) return
    const covered = window.innerHeight - screen.height
    const open = covered > 100 // less than that is the browser's own bar
    document.documentElement.style.setProperty('--keyboard', open ? `${covered}px` : '0px')
    if (!open) return
    window.scrollTo(0, 0)
    document.activeElement?.scrollIntoView({ block: 'nearest' })
  })
}
