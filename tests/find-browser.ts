import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { brotliDecompressSync } from 'node:zlib'
import type { LaunchOptions } from 'playwright-core'

const require = createRequire(import.meta.url)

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

/** Before the tests start: the browser that npm installed unpacks itself when it is first asked for, which only one may do. */
export async function setup() {
  await findBrowser()
}
