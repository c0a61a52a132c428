import { isMetered } from '@/phone/network'

/** What a window asks of the service worker. */
export interface KeepRequest {
  /** The version that runs in the window. */
  running: string
  /** Whether the code of pages that nobody has opened yet may be fetched. */
  others: boolean
}

/** Keeps the app on the phone. Whoever just came is not to wait for that: it begins when nothing else loads any more. */
export async function keepApp() {
  if (!('serviceWorker' in navigator)) return
  // The first worker has come, or that of a new version
  navigator.serviceWorker.addEventListener('controllerchange', () => void keepPages())
  await calm(3000)
  await navigator.serviceWorker.register('/sw.js')
  await keepPages()
}

async function keepPages() {
  const { serviceWorker } = navigator
  const worker = serviceWorker.controller
  while (worker && worker === serviceWorker.controller) {
    await calm(500)
    if (!(await keepMore(worker))) return
  }
}

const isInstalled = () => matchMedia('(display-mode: standalone)').matches

async function keepMore(worker: ServiceWorker): Promise<boolean> {
  const request: KeepRequest = { running: document.documentElement.dataset.version ?? '', others: isInstalled() || !(await isMetered()) }
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = ({ data }) => resolve(data as boolean)
    worker.postMessage(request, [port2])
  })
}

/** Nothing was loaded for so many milliseconds. */
const calm = (time: number) =>
  new Promise<void>((resolve) => {
    let timer: ReturnType<typeof setTimeout>
    const observer = new PerformanceObserver(wait)
    function wait() {
      clearTimeout(timer)
      timer = setTimeout(() => {
        observer.disconnect()
        resolve()
      }, time)
    }
    observer.observe({ type: 'resource' })
    wait()
  })
