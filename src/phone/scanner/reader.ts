/** The browser's own reader of codes; TypeScript does not know it yet, and not every browser has it. */
interface BarcodeDetector {
  detect: (source: HTMLVideoElement) => Promise<{ rawValue: string }[]>
}
type Detecting = typeof globalThis & { BarcodeDetector?: new (options: { formats: string[] }) => BarcodeDetector }

const formats = ['qr_code', 'code_128', 'ean_13']

/**
 * Shows the camera in `video` and tells the first code that it sees. Answers how to stop,
 * or undefined where the browser can't do this or may not.
 */
export async function readCodes(video: HTMLVideoElement, found: (text: string) => void): Promise<(() => void) | undefined> {
  const Detector = (globalThis as Detecting).BarcodeDetector
  if (!Detector || !navigator.mediaDevices) return undefined
  const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } }).catch(() => undefined)
  if (!stream) return undefined

  const detector = new Detector({ formats })
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = () => {
    clearTimeout(timer)
    timer = undefined
    stream.getTracks().forEach((track) => track.stop())
  }
  const look = async () => {
    // A frame that can't be read yet is no reason to stop looking.
    const [code] = await detector.detect(video).catch(() => [])
    if (!timer) return
    if (code?.rawValue) found(code.rawValue)
    else timer = setTimeout(look, 200)
  }
  video.srcObject = stream
  timer = setTimeout(look, 200)
  return stop
}
