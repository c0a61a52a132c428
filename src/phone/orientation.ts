export type LockPortrait = () => void

const browserLockPortrait: LockPortrait = () => {
  // Not every browser can, and most refuse unless the app fills the screen.
  void screen.orientation?.lock?.('portrait-primary').catch(() => {})
}

export const lockPortrait: LockPortrait = () => (window.LumiveyShell?.lockPortrait ?? browserLockPortrait)()
