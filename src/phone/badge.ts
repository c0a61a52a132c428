/** Takes the number off the app's icon. A shell whose push service counts by itself sets that count to zero too. */
export type ClearBadge = () => void

const browserClearBadge: ClearBadge = () => {
  // Only an installed web app has an icon of its own.
  void navigator.clearAppBadge?.().catch(() => {})
}

export const clearBadge: ClearBadge = () => (window.LumiveyShell?.clearBadge ?? browserClearBadge)()
