export type OneTapResult = { kind: 'token'; token: string } | { kind: 'closed' } | { kind: 'failed' }

/** The things on the one-tap screen that are not the carrier's own. */
export type OneTapWidget = 'customView_one' | 'customView_two' | 'customView_three' | 'customView_five'

export interface OneTapListeners {
  onWidget: (id: string) => void
  /** Whether the screen opened. */
  onOpen: (shown: boolean) => void
  /** The screen may stay open afterwards and bring another result. Its button waits while a returned promise does. */
  onResult: (result: OneTapResult) => void | Promise<void>
}

/** Login with the number of the phone's SIM card, on a screen that the carrier draws. */
export interface OneTap {
  init: (appid: string) => Promise<void>
  /** Reads the phone's own number ahead. False: the carrier can't, for example without mobile data. */
  prefetch: () => Promise<boolean>
  open: (listeners: OneTapListeners) => void
  /** Harmless when the screen is closed. */
  close: () => void
}
