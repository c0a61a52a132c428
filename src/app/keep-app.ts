/** Phones bring an app back from the background for weeks without starting it. */
const pause = 30 * 60_000

/** Keeps the app on the phone. Whoever just came is not to wait for that: it begins when nothing else loads any more. */
export async function keepApp() {
  if (!('serviceWorker' in navigator)) return
  await calm(3000)
  const { active } = await lookForVersion()
  active?.postMessage(document.documentElement.dataset.version)

  let looked = Date.now()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden' || Date.now() - looked < pause) return
    looked = Date.now()
    lookForVersion().catch(() => {})
  })
}

async function lookForVersion(): Promise<ServiceWorkerRegistration> {
  const registration = await navigator.serviceWorker.register('/sw.js')
  await registration.update()
  return registration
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
