/** A touch that can be felt, where the phone has that. */
export const vibrateShort = () => void navigator.vibrate?.(15)
