import { readFileSync } from 'node:fs'
import { SourceMap, type SourceMapPayload } from 'node:module'
import type { Page } from 'playwright-core'
import { build } from 'vite'
import type { Address, Path } from '@/runtime/pages'
import type {} from './app-handle'

/** What the server does, good answers last: what a page remembers of the others must not spoil them. */
export const behaviours = [
  'never answers',
  'fails',
  'refuses',
  'answers with nothing',
  'leaves lists out',
  'leaves records out',
  'leaves numbers out',
  'answers well',
] as const
export type Behaviour = (typeof behaviours)[number]

interface Watch {
  server: Behaviour
  faults: string[]
  /** What a server that answers well refuses all the same. */
  refusals: string[]
  /** Requests that wait for their answer. */
  waiting: number
  /** What moved by itself while the page loaded, and how much of the screen by how far. */
  jumps: { size: number; parts: string[] }[]
  /** Lets the requests that nobody answers run out of time. */
  giveUp: () => void
}

declare global {
  interface Window {
    watch: Watch
  }
}

/** What the browser tells when something in sight has moved by itself. */
interface LayoutShift extends PerformanceEntry {
  value: number
  sources: { node: Node | null; previousRect: DOMRectReadOnly; currentRect: DOMRectReadOnly }[]
}

/** Vue notes on each element which component drew it. */
interface DrawnElement extends Element {
  __vueParentComponent?: { type: { __file?: string } }
}

/** Stands between the app and its server, and notes what goes wrong. Runs in the browser, before the app does. */
function install() {
  const watch: Watch = { server: 'answers well', faults: [], refusals: [], waiting: 0, jumps: [], giveUp: () => {} }
  window.watch = watch

  const textOf = (reason: unknown) => (reason instanceof Error ? (reason.stack ?? reason.message) : String(reason))
  const note = (reason: unknown) => watch.faults.push(textOf(reason))
  window.addEventListener('error', ({ error, message }) => note(error ?? message))
  window.addEventListener('unhandledrejection', ({ reason }) => note(reason))
  console.error = (...said: unknown[]) => note(said.find((one) => one instanceof Error) ?? said.join(' '))

  const nameOf = (node: Node | null) => {
    const element = node instanceof Element ? node : node?.parentElement
    if (!element) return 'something that is gone'
    const file = (element as DrawnElement).__vueParentComponent?.type.__file?.split('/src/').at(-1) ?? ''
    return `${[element.localName, ...element.classList].join('.')} "${element.textContent.trim().slice(0, 12)}" (${file})`
  }
  new PerformanceObserver((shifts) => {
    for (const { value, sources } of shifts.getEntries() as LayoutShift[]) {
      // The line under a list only makes room for the rows that it announced
      if (sources.every(({ node }) => node instanceof Element && node.closest('.load-more'))) continue
      const parts = sources.map(
        ({ node, previousRect, currentRect }) => `${nameOf(node)} from ${Math.round(previousRect.y)} to ${Math.round(currentRect.y)} px`,
      )
      watch.jumps.push({ size: value, parts })
    }
  }).observe({ type: 'layout-shift' })

  /** People see the page without its answers first, and then without its pictures. */
  const answerTime = 100
  const pictureTime = 200
  const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))
  const drawn = () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
  async function untilDrawn(time: number, act: () => unknown) {
    watch.waiting++
    await pause(time)
    act()
    await drawn()
    watch.waiting--
  }

  // Drawing real pictures would take most of the time
  const pixel = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7'
  /** Without a shape of its own: it fills whatever place the page holds for it. */
  const picture = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg"/>')}`
  const source = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, 'src')!
  const latest = new WeakMap<HTMLImageElement, string>()
  Object.defineProperty(HTMLImageElement.prototype, 'src', {
    ...source,
    set(this: HTMLImageElement, address: string) {
      latest.set(this, address)
      if (!address || watch.server !== 'answers well') source.set?.call(this, address && pixel)
      else void untilDrawn(pictureTime, () => latest.get(this) === address && source.set?.call(this, picture))
    },
  })

  const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)
  const withoutLists = (value: unknown): unknown =>
    isRecord(value) ? Object.fromEntries(Object.entries(value).flatMap(([name, field]) => (Array.isArray(field) ? [] : [[name, withoutLists(field)]]))) : value
  /** Those without which there would be no reply stay, and so do marks: a value with its name. */
  const withoutRecords = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(withoutRecords)
    if (!isRecord(value)) return value
    const staysWhole = (name: string, field: unknown) => !isRecord(field) || 'value' in field || 'key' in field || name === 'data' || name === 'meta'
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, staysWhole(name, field) ? withoutRecords(field) : null]))
  }

  /** Prices, counts and ratings; not what tells records, states and pages apart. */
  const isFigure = (name: string, value: unknown) =>
    !/(^|_)(id|code|type|status|state|page|total|value|key|to|from)$|^is_?[a-z]/i.test(name) &&
    (typeof value === 'number' || (typeof value === 'string' && /^\d+\.\d+$/.test(value)))
  const withoutFigures = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(withoutFigures)
    if (!isRecord(value)) return value
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, isFigure(name, field) ? null : withoutFigures(field)]))
  }

  const unanswered = new Set<() => void>()
  watch.giveUp = () => unanswered.forEach((end) => end())

  const ask = window.fetch.bind(window)
  async function answer(input: RequestInfo | URL, init?: RequestInit): Promise<Response> {
    if (watch.server === 'fails') throw new TypeError('Failed to fetch')
    if (watch.server === 'refuses') return Response.json({ code: 1, status_code: 1, message: '暂时无法办理', data: null })
    if (watch.server === 'answers with nothing') return Response.json({ code: 0, status_code: 0, message: '', data: null })
    if (watch.server === 'never answers') {
      return new Promise((_, reject) => {
        const end = () => {
          unanswered.delete(end)
          reject(new DOMException('Timed out', 'TimeoutError'))
        }
        unanswered.add(end)
      })
    }
    const response = await ask(input, init)
    if (watch.server === 'answers well') {
      await pause(answerTime)
      await drawn()
      const { code, status_code, message } = (await response.clone().json()) as { code?: number; status_code?: number; message?: string }
      const markers = [code, status_code].filter((marker) => marker !== undefined)
      // Some numbers tell more than yes or no: a refusal has words
      if (message && markers.length && !markers.some((marker) => Number(marker) === 0)) watch.refusals.push(`${new URL(response.url).pathname} (${message})`)
      return response
    }
    const body = (await response.json()) as unknown
    if (watch.server === 'leaves numbers out') return Response.json(withoutFigures(body))
    return Response.json(watch.server === 'leaves lists out' ? withoutLists(body) : withoutRecords(body))
  }

  window.fetch = async (input, init) => {
    const { pathname } = new URL(input instanceof Request ? input.url : input, location.href)
    if (!/^\/(api|laravel-sms)\//.test(pathname)) return ask(input, init)
    watch.waiting++
    try {
      return await answer(input, init)
    } finally {
      watch.waiting--
    }
  }
}

export interface Visit {
  path: Path
  values: object
  stored: Record<string, unknown>
  server: Behaviour
  /** Otherwise a page with nothing but a refusal counts as faulty: nobody would see what is wrong with the rest of it. */
  mayRefuse: boolean
}

/** Opens a page inside the running app and tells what is wrong with it. Runs in the browser. */
async function visit({ path, values, stored, server, mayRefuse }: Visit): Promise<string[]> {
  const { watch, app } = window
  const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))
  const wait = async (isOver: () => boolean, limit: number) => {
    for (const end = performance.now() + limit; performance.now() < end && !isOver();) await pause(20)
    return isOver()
  }
  const top = () => [...document.querySelectorAll('.page:not(.covered)')].at(-1)
  const isLoaded = () => !!top() && !top()?.querySelector('.frame-note .spinner')
  /** Replies lead to further requests: nothing waits, and a moment later still nothing. */
  const settle = async () => {
    for (let calm = 0, tries = 0; calm < 3 && tries < 150; tries++) {
      await pause(20)
      if (server === 'never answers') watch.giveUp()
      calm = watch.waiting || !isLoaded() ? 0 : calm + 1
    }
  }

  const isSeen = (element: Element) => element.checkVisibility() && element.getBoundingClientRect().height > 0
  const hasSomething = () => {
    const parts = [...(top()?.children ?? [])].filter((part) => part.tagName !== 'HEADER')
    return parts.some(
      (part) =>
        (part instanceof HTMLElement && part.innerText.trim()) ||
        [...part.querySelectorAll('img, svg, input, video, canvas, iframe, .skeleton, .spinner')].some(isSeen),
    )
  }

  /** Some pages wait a moment, so that nothing flickers. */
  const look = async (moment: string) => {
    if (!(await wait(hasSomething, 5000))) watch.faults.push(`Nothing to see ${moment}`)
  }

  watch.server = server
  // What the page before asked for at the last moment would be waited for on every further one
  watch.giveUp()
  watch.faults = []
  watch.refusals = []
  watch.jumps = []
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, JSON.stringify(value))
  app.relaunch(...([path, values] as Address))
  if (!(await wait(isLoaded, 10_000))) watch.faults.push('Its code does not load')
  if (server === 'never answers') {
    await look('while it waits')
  }
  await settle()
  await look('after the answers')
  const mask = () => document.querySelector<HTMLElement>('.over.mask')
  // Some short texts hold touches off while they show
  if (!(await wait(() => !mask(), 2500))) watch.faults.push(`A mask stays: "${mask()?.innerText}"`)

  if (!mayRefuse && watch.refusals.length) watch.faults.push(`The server refuses ${watch.refusals.join(', ')}. Does the page need a line in tests/samples.ts?`)

  const unfilled = (top() as HTMLElement | undefined)?.innerText.match(/^.*(null|undefined|NaN).*$/gm)
  if (unfilled)
    watch.faults.push(
      `It writes ${unfilled
        .slice(0, 3)
        .map((line) => `"${line}"`)
        .join(', ')}`,
    )

  const jumps = watch.jumps.toSorted((one, other) => other.size - one.size)
  const moved = jumps.reduce((sum, { size }) => sum + size, 0)
  if (server === 'answers well' && moved > 0.05)
    watch.faults.push([`It jumps while it loads (${moved.toFixed(2)}, at most 0.05):`, ...(jumps[0]?.parts ?? [])].join('\n      '))

  // Nothing may lie over the next page
  for (let layers = 0; layers < 5; layers++) {
    document.querySelector<HTMLElement>('.dialog .button')?.click()
    if (!app.closeLayer()) break
    await pause(0)
  }
  return watch.faults
}

const folder = 'node_modules/.cache/watched-app'

/** The app as people get it, but with a handle, and readable for error messages. Gives back where it lies. With `named`, elements remember the component that drew them. */
export async function buildWatched({ named = false } = {}): Promise<string> {
  await build({
    logLevel: 'error',
    build: { outDir: folder, minify: false, sourcemap: true },
    define: { __VUE_PROD_DEVTOOLS__: String(named) },
    plugins: [
      {
        name: 'app-handle',
        transformIndexHtml: { order: 'pre', handler: () => [{ tag: 'script', attrs: { type: 'module', src: '/tests/app-handle.ts' }, injectTo: 'body' }] },
      },
    ],
  })
  return folder
}

/** An error with the places in the app's own source that it came through. */
function readable(fault: string): string {
  const [text = '', ...calls] = fault.split(/\n\s*at /)
  const places: string[] = []
  for (const call of calls) {
    const [, file, line, column] = /http:\/\/[^/]*(\/[^)]*\.js):(\d+):(\d+)/.exec(call) ?? []
    if (!file || places.length === 3) continue
    const map = new SourceMap(JSON.parse(readFileSync(`${folder}${file}.map`, 'utf8')) as SourceMapPayload)
    const origin = map.findEntry(Number(line) - 1, Number(column) - 1)
    const source = 'originalSource' in origin ? /src\/.*/.exec(origin.originalSource)?.[0] : undefined
    if (source && 'originalLine' in origin) places.push(`${source}:${origin.originalLine + 1}`)
  }
  return [text, ...places].join('\n    at ')
}

/** A tab with the running app in it, of which pages can be opened one after the other. */
export async function watchedApp(tab: Page, url: string) {
  let page = tab
  async function start() {
    await page.addInitScript(install)
    await page.goto(url)
    await page.waitForFunction(() => window.app)
  }
  await start()

  /** Takes the place of a tab that doesn't answer any more. */
  async function startAnew() {
    const stuck = page
    page = await stuck.context().newPage()
    void stuck.close()
    await start()
  }

  return {
    pathsOf: (feature: string) => page.evaluate((feature) => window.app.routesOf(feature).map(({ path }) => path), feature),
    async visit(visited: Visit): Promise<string[]> {
      let patience: ReturnType<typeof setTimeout> | undefined
      const tooLong = new Promise<string[]>((resolve) => (patience = setTimeout(() => resolve(['The app hangs']), 60_000)))
      const visiting = page.evaluate(visit, visited).then(
        (faults) => faults.map(readable),
        (reason: unknown) => [`The app starts anew, or its tab has crashed: ${String(reason).split('\n')[0]}`],
      )
      const faults = await Promise.race([visiting, tooLong])
      clearTimeout(patience)
      if (/^The app /.test(faults[0] ?? '')) await startAnew()
      return faults
    },
  }
}
