import { execFileSync } from 'node:child_process'

/** A browser named in the environment or found on the PATH goes first; the one that npm installed is always there. */
export async function findBrowser(): Promise<{ executablePath: string }> {
  if (process.env.BROWSER_PATH) return { executablePath: process.env.BROWSER_PATH }
  for (const name of ['chromium', 'chromium-browser', 'google-chrome', 'chrome']) {
    try {
      return { executablePath: execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim() }
    } catch {
      // not this one
    }
  }
  const { default: packed } = await import('@sparticuz/chromium')
  return { executablePath: await packed.executablePath() }
}

/** Before the tests start: the browser that npm installed unpacks itself when it is first asked for, which only one may do. */
export async function setup() {
  await findBrowser()
}
