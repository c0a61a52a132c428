export type OpenWebPage = (address: string) => void

const browserOpen: OpenWebPage = (address) => {
  window.open(address, '_blank', 'noopener')
}

export function isWebAddress(text: string): boolean {
  try {
    return /^https?:\/\/[^/]/i.test(text) && !!new URL(text)
  } catch {
    return false
  }
}

/** Opens a page outside the app. Answers whether it did: only web addresses are opened. */
export function openWebPage(address: string): boolean {
  if (!isWebAddress(address)) return false
  ;(window.LumiveyShell?.openWebPage ?? browserOpen)(address)
  return true
}
