import { drawOverApp } from '../simulated/over-app'

/** Answers the text of the code; empty when the person closed the scanner. */
export type ScanCode = () => Promise<string>

const browserScan: ScanCode = async () => {
  let scanned: (text: string) => void = () => {}
  const text = new Promise<string>((resolve) => (scanned = resolve))
  const remove = await drawOverApp(() => import('./ScannerScreen.vue'), { onScanned: scanned, onClose: () => scanned('') })
  return text.finally(remove)
}

export const scanCode: ScanCode = () => (window.LumiveyShell?.scanCode ?? browserScan)()
