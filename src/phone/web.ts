export type OpenWebPage = (address: string) => void

const browserOpen: OpenWebPage = (address) => {
  window.open(address, '_blank', 'noopener')
}

/** Opens a page outside the app. Answers whether it did: only web addresses are opened. */
export function openWebPage(address: string): boolean {
  if (!/^https?:\/\//i.test(address) || !URL.canParse(address)) return false
  ;(window.LumiveyShell?.openWebPage ?? browserOpen)(address)
  return true
}
