import { createServer } from 'node:net'
import { chromium, type Browser, type Page } from 'playwright-core'
import { preview, type PreviewServer } from 'vite'
import { findBrowser } from './find-browser'

const freePort = () =>
  new Promise<number>((resolve, reject) => {
    const probe = createServer().once('error', reject)
    probe.listen(0, () => {
      const address = probe.address()
      probe.close(() => resolve(typeof address === 'object' && address ? address.port : 0))
    })
  })

/** The seeded member whose lists have something to show. */
export const member = '13800138001'

/** What can be seen of the app: pages that were opened before still lie under it. */
export const onTop = (page: Page) => page.locator('.page:not(.covered)')

export interface App {
  url: string
  /** A fresh phone: empty storage, its own session. */
  open: (path?: string, options?: { firstRun?: boolean }) => Promise<Page>
  /** The same phone with one of the seeded accounts logged in. */
  openAs: (mobile: string, path: string) => Promise<Page>
  /** The code that the local server sent last to this number. */
  smsCode: (mobile: string) => Promise<string>
  close: () => Promise<void>
}

/** The built app with a local server of its own. */
export async function startApp(): Promise<App> {
  const port = await freePort()
  const server: PreviewServer = await preview({ preview: { port, strictPort: true, open: false }, logLevel: 'warn' })
  const browser: Browser = await chromium.launch(await findBrowser())
  const url = `http://localhost:${port}`

  const app: App = {
    url,
    async open(path = '/', { firstRun = false } = {}) {
      const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true, isMobile: true, locale: 'zh-CN' })
      context.setDefaultTimeout(20_000)
      if (!firstRun) await context.addInitScript(() => localStorage.setItem('launchFlag', 'true'))
      const page = await context.newPage()
      await page.goto(url + path)
      return page
    },
    async openAs(mobile, path) {
      const call = async (path: string, init: RequestInit) => ((await (await fetch(`${url}/api${path}`, init)).json()) as { data: { access_token: string } }).data
      const headers = { 'Content-Type': 'application/json' }
      const token = await call('/login', { method: 'POST', headers, body: JSON.stringify({ mobile, password: 'lumivey2026' }) })
      const user = await call('/user', { headers: { Authorization: `Bearer ${token.access_token}` } })
      const page = await app.open()
      await page.evaluate((stored) => Object.entries(stored).forEach(([key, value]) => localStorage.setItem(key, JSON.stringify(value))), { _token: token, userInfo: user })
      await page.goto(url + path)
      return page
    },
    async smsCode(mobile) {
      const response = await fetch(`${url}/simulated/messages`, { method: 'POST' })
      const { data } = (await response.json()) as { data: { mobile: string; text: string }[] }
      return /\d{5}/.exec(data.find((message) => message.mobile === mobile)?.text ?? '')?.[0] ?? ''
    },
    async close() {
      await browser.close()
      await server.close()
    },
  }
  return app
}
