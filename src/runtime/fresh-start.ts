/** Written in by the build: a developer's server has none. */
const running = () => document.documentElement.dataset.version

/** The version that the host gives out. None while it can't. */
const published = () =>
  fetch('/', { cache: 'no-store', signal: AbortSignal.timeout(5000) })
    .then(async (page) => (page.ok ? /data-version="(\w+)"/.exec(await page.text())?.[1] : undefined))
    .catch(() => undefined)

/** What is missing right after a fresh start doesn't come by the next one. */
export function mayStartAfresh() {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return !!running() && !(start?.type === 'reload' && performance.now() < 30_000)
}

/**
 * Code that the host took away with a release, or that got lost on its way, comes with a fresh start of the app. People
 * are where they were, with what they typed. Tells whether it begins.
 */
export async function startAfresh({ onlyIfReplaced = false } = {}): Promise<boolean> {
  const version = mayStartAfresh() && (await published())
  if (!version || (onlyIfReplaced && version === running())) return false
  location.reload()
  return true
}
