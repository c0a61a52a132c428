import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { brotliDecompressSync } from 'node:zlib'
import { chromium, type LaunchOptions } from 'playwright-core'
import { loadEnv } from 'vite'

const require = createRequire(import.meta.url)

/**
 * A browser named in the environment goes first, then one on the PATH. Otherwise Linux has the one that npm installed,
 * which is made for Intel's processors only, Windows has Edge, and Chrome is looked for where it installs itself.
 */
export async function findBrowser(): Promise<LaunchOptions> {
  const { BROWSER_PATH: named } = loadEnv('', '.', 'BROWSER_PATH')
  if (named) return { executablePath: named }
  // The paths that its shells find are none that Windows can start
  if (process.platform === 'win32') return { channel: 'msedge' }
  for (const name of ['chromium', 'chromium-browser', 'google-chrome', 'chrome']) {
    try {
      return { executablePath: execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim() }
    } catch {
      // not this one
    }
  }
  if (process.platform !== 'linux' || process.arch !== 'x64') return { channel: 'chrome' }
  const { default: packed } = await import('@sparticuz/chromium')
  return { executablePath: await packed.executablePath() }
}

/** About the oldest browser that the app supports. Its package runs on Linux with an x64 processor only. */
export function findOldBrowser(): LaunchOptions {
  const executablePath = join(tmpdir(), 'chromium-106')
  if (!existsSync(executablePath)) {
    const packed = require.resolve('chromium-106/bin/chromium.br')
    const unpacked = `${executablePath}.${process.pid}`
    writeFileSync(unpacked, brotliDecompressSync(readFileSync(packed)), { mode: 0o755 })
    renameSync(unpacked, executablePath)
  }
  return { executablePath, args: ['--no-zygote', '--disable-gpu'] }
}

/** Before the tests start: says once what is missing. The browser that npm installed unpacks itself meanwhile, which only one may do. */
export async function setup() {
  try {
    const browser = await chromium.launch(await findBrowser())
    await browser.close()
  } catch (reason) {
    throw new Error('No browser starts here. Install Chrome or Chromium, or name one in BROWSER_PATH.', { cause: reason })
  }
}
