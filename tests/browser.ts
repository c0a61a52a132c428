import { chromium, type Browser, type LaunchOptions, type Locator, type Page } from 'playwright-core'
import { preview, type PreviewServer } from 'vite'
import { findBrowser } from './find-browser'

/** The seeded member whose lists have something to show. */
export const member = '13800138001'

/** The page that people look at, once nothing moves any more: those that were opened before still lie under it. */
export const onTop = (page: Page) => page.locator('.page:not(.covered, .moving, :has(~ .moving))')

/** Of the page on top, by its whole name. */
export const button = (page: Page, name: string | RegExp) => onTop(page).getByRole('button', { name, exact: true })
export const tab = (page: Page, name: string) => onTop(page).getByRole('tab', { name, exact: true })
/** Of the task centre or a ledger, by words in it. */
export const row = (page: Page, text: string) => onTop(page).locator('.item, .row').filter({ hasText: text }).first()
export const titled = (page: Page, text: string) => onTop(page).getByRole('heading', { name: text, exact: true }).first().waitFor()
/** Of whatever lies over the page. */
export const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })

/** The words that an input method is about to write, as its letters stand in the field. */
export async function compose(page: Page, letters: string) {
  const devtools = await page.context().newCDPSession(page)
  for (let typed = 1; typed <= letters.length; typed++)
    await devtools.send('Input.imeSetComposition', { text: letters.slice(0, typed), selectionStart: typed, selectionEnd: typed })
  await devtools.detach()
}

/** Types where the caret stands, as people do: Chinese by an input method, everything else key by key. */
export async function type(page: Page, text: string) {
  for (const [words, isChinese] of text.matchAll(/(\p{Script=Han}+)|\P{Script=Han}+/gu)) {
    if (!isChinese) await page.keyboard.type(words)
    else {
      await compose(page, 'zhong wen')
      await page.keyboard.insertText(words)
    }
  }
}

declare global {
  interface Window {
    /** Whether the app has taken the last tap. */
    isHeard?: Promise<boolean>
    /** All that it told for a moment. */
    told?: string[]
  }
}

/** Taps again, as people do, where the app has dropped a tap on what had only just come under the finger. */
async function tapUntilHeard(page: Page) {
  await page.addInitScript(() => {
    let tell: (isHeard: boolean) => void = () => {}
    // The browser makes a click of it a moment later, or none
    let touched: EventTarget | null
    const touch = ({ target }: Event) => {
      touched = target
      window.isHeard = new Promise((resolve) => setTimeout((tell = resolve), 300, true))
    }
    // On its way from the window to the page the app may stop it
    const click = ({ target }: Event) => {
      document.documentElement.addEventListener('click', () => tell(true), { capture: true, once: true })
      // The last digit of a password answers to the touch, and its keypad is gone before the click
      setTimeout(() => tell(target !== touched))
    }
    window.addEventListener('pointerdown', touch, true)
    window.addEventListener('click', click, true)
  })
  const locators = Object.getPrototypeOf(page.locator('body')) as Locator & { insists?: boolean }
  if (locators.insists) return
  locators.insists = true
  const tap = locators.tap
  locators.tap = async function (this: Locator, options) {
    // A tap may also close the page, or load it anew
    const isHeard = () =>
      this.page()
        .evaluate(() => window.isHeard)
        .catch(() => true)
    await tap.call(this, options)
    while ((await isHeard()) === false) {
      await this.page().waitForTimeout(1000)
      await tap.call(this, options)
    }
  }
}

/** What the app tells for a moment may be gone before a busy machine looks for it. */
async function rememberWords(page: Page) {
  await page.addInitScript(() => {
    const told = (window.told = [] as string[])
    const listen = () => {
      const words = document.querySelector('.over.high')?.textContent
      if (words && words !== told.at(-1)) told.push(words)
    }
    new MutationObserver(listen).observe(document, { subtree: true, childList: true })
  })
}
export const tells = (page: Page, words: string) => page.waitForFunction((words) => window.told?.some((text) => text.includes(words)), words)

const opened: Page[] = []
const apps = new Set<App>()

/** What people would see now, for whoever reads why a test has failed. */
export async function describePages(): Promise<string> {
  const describe = async (page: Page) => {
    const [words, told] = await page.evaluate(() => {
      const inSight = document.querySelectorAll<HTMLElement>('.page:not(.covered), #app-overlays, .over')
      return [[...inSight].map(({ innerText }) => innerText).join('\n'), window.told] as const
    })
    return `${page.url()} shows:\n${words.replace(/\n\s*/g, '\n').slice(0, 1500)}\nIt has told: ${told?.join(', ') || 'nothing'}`
  }
  const patience = new Promise<string>((resolve) => setTimeout(resolve, 5000, 'A page does not answer'))
  const texts = opened.filter((page) => !page.isClosed()).map((page) => Promise.race([describe(page).catch(String), patience]))
  return (await Promise.all(texts)).join('\n\n')
}

/** Before each try. What the former one did stands on its server: another try gets a new one. */
export async function beginTry(isAgain: boolean) {
  opened.length = 0
  if (isAgain) for (const app of apps) await app.restart()
}

/** The first start of the app begins with three pictures. */
export async function passGuide(page: Page) {
  // A swipe before it is there would move the home tab
  await onTop(page).getByRole('button', { name: '第1页' }).waitFor()
  for (let swipes = 0; swipes < 3; swipes++) {
    await page.mouse.move(300, 400)
    await page.mouse.down()
    await page.mouse.move(60, 400, { steps: 5 })
    await page.mouse.up()
  }
  await page.getByText('立即开启').tap()
}

/** From the page that pays to the provider's screen and back. */
export async function pay(page: Page) {
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()
}

/** From a treatment's page to the paid order, whose number it gives back. */
export async function buy(page: Page): Promise<number> {
  await button(page, '立即购买').tap()
  await titled(page, '确认订单')
  const ordered = page.waitForResponse('**/api/order_add')
  await button(page, '立即购买').tap()
  const { data } = (await (await ordered).json()) as { data: { order_id: number } }
  await pay(page)
  await titled(page, '订单详情')
  return data.order_id
}

/** The clinic scans the code on a customer's phone, which holds the order's number. */
export async function redeem(app: App, order: number) {
  const clinic = await app.openAs('13800138004', '/pages/user/user')
  await button(clinic, '核销').tap()
  await clinic.getByLabel('码的内容').fill(String(order))
  await clinic.getByRole('button', { name: '确定', exact: true }).tap()
  await clinic.getByRole('button', { name: '确认验证' }).tap()
  await clinic.getByText('验证成功').waitFor()
}

/** As the phone's album gives it. */
export const picture = {
  name: 'photo.png',
  mimeType: 'image/png',
  buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64'),
}

/** Picks pictures from the phone's album, and waits until the server has them. */
export async function addPictures(page: Page, add: Locator, count = 1) {
  await add.tap()
  const [album] = await Promise.all([page.waitForEvent('filechooser'), page.getByRole('dialog').getByRole('button', { name: '从相册选择', exact: true }).tap()])
  await album.setFiles(Array.from({ length: count }, () => picture))
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await onTop(page).getByText('上传中').first().waitFor({ state: 'detached' })
}

interface Phone {
  /** Nobody has used it yet: the guide comes first. */
  firstRun?: boolean
  /** Mobile number of a seeded account that is logged in. */
  as?: string
  /** The phone's time zone, otherwise the machine's. */
  zone?: string
  /** By how many minutes its clock is wrong. */
  ahead?: number
  /** Keeps the app's code, as phones do. Without it each page loads what was just built. */
  keepsApp?: boolean
}

export interface App {
  url: string
  /** A fresh phone with its own session, and with nothing on its screen yet. */
  phone: (phone?: Phone) => Promise<Page>
  open: (path?: string, phone?: Phone) => Promise<Page>
  /** The same with one of the seeded accounts logged in. */
  openAs: (mobile: string, path: string) => Promise<Page>
  /** The code that the local server sent last to this number. */
  smsCode: (mobile: string) => Promise<string>
  /** With a server on which nothing has happened yet. */
  restart: () => Promise<void>
  close: () => Promise<void>
}

/** The built app with a local server of its own. */
export async function startApp({ folder = 'dist', browser: launch }: { folder?: string; browser?: LaunchOptions } = {}): Promise<App> {
  const browser: Browser = await chromium.launch(launch ?? (await findBrowser()))
  let server: PreviewServer

  async function serve() {
    // Others start at the same time: who finds the port taken goes on to the next one
    server = await preview({ mode: 'test', preview: { port: 20_000, strictPort: false, open: false }, build: { outDir: folder }, logLevel: 'warn' })
    app.url = server.resolvedUrls!.local[0]!.replace(/\/$/, '')
    // On a busy machine the local server takes longer to load than a page waits for its first answer
    await fetch(`${app.url}/simulated/messages`, { method: 'POST' })
  }

  async function sessionOf(mobile: string) {
    const call = async (path: string, init: RequestInit) =>
      ((await (await fetch(`${app.url}/api${path}`, init)).json()) as { data: { access_token: string } }).data
    const headers = { 'Content-Type': 'application/json' }
    const _token = await call('/login', { method: 'POST', headers, body: JSON.stringify({ mobile, password: 'lumivey2026' }) })
    return { _token, userInfo: await call('/user', { headers: { Authorization: `Bearer ${_token.access_token}` } }) }
  }

  const app: App = {
    url: '',
    async phone({ firstRun = false, as, zone, ahead, keepsApp = false } = {}) {
      const stored = { ...(!firstRun && { launchFlag: true }), ...(as && (await sessionOf(as))) }
      const localStorage = Object.entries(stored).map(([name, value]) => ({ name, value: JSON.stringify(value) }))
      const context = await browser.newContext({
        viewport: { width: 375, height: 812 },
        hasTouch: true,
        isMobile: true,
        locale: 'zh-CN',
        timezoneId: zone,
        serviceWorkers: keepsApp ? 'allow' : 'block',
        storageState: { cookies: [], origins: [{ origin: app.url, localStorage }] },
      })
      context.setDefaultTimeout(60_000)
      if (ahead) await context.clock.install({ time: Date.now() + ahead * 60_000 })
      const page = await context.newPage()
      opened.push(page)
      await tapUntilHeard(page)
      await rememberWords(page)
      const goto = page.goto.bind(page)
      // A sheet that is just closing steps back in the history, which can end a navigation that has only begun
      page.goto = (address, options) =>
        goto(address, options).catch((reason: unknown) => {
          if (!String(reason).includes('ERR_ABORTED')) throw reason
          return goto(address, options)
        })
      const reload = page.reload.bind(page)
      page.reload = (options) =>
        reload(options).catch((reason: unknown) => {
          if (!String(reason).includes('ERR_ABORTED')) throw reason
          return reload(options)
        })
      const route = page.route.bind(page)
      // When the last rule ends, the browser forgets the requests that are just under way: one rule stays
      page.route = async (address, answer, options) => {
        if (options?.times) await route('**/nothing', (request) => request.continue())
        return route(address, answer, options)
      }
      return page
    },
    async open(path = '/', phone) {
      const page = await app.phone(phone)
      await page.goto(app.url + path)
      return page
    },
    openAs: (mobile, path) => app.open(path, { as: mobile }),
    async smsCode(mobile) {
      const response = await fetch(`${app.url}/simulated/messages`, { method: 'POST' })
      const { data } = (await response.json()) as { data: { mobile: string; text: string }[] }
      return /\d{5}/.exec(data.find((message) => message.mobile === mobile)?.text ?? '')?.[0] ?? ''
    },
    async restart() {
      await server.close()
      await serve()
    },
    async close() {
      apps.delete(app)
      if (process.env.SCREENSHOTS) {
        const pages = browser.contexts().flatMap((context) => context.pages())
        await Promise.all(pages.map((page, index) => page.screenshot({ path: `${process.env.SCREENSHOTS}/${index}.png` })))
      }
      await browser.close()
      await server.close()
    },
  }
  await serve()
  apps.add(app)
  return app
}
