import { readdirSync } from 'node:fs'
import { availableParallelism, loadavg } from 'node:os'
import type { CDPSession, Page } from 'playwright-core'
import { button, member, onTop, startApp, type App } from './browser'
import { buildWatched, watchedApp } from './watched-app'

const slowdown = 4
const cards = 1000
const list = '/pages/goods/list?category_id=4'

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN

/**
 * The company's pictures are photographs, which a phone unpacks beside the page. The local server's are drawings, which
 * the page itself would have to draw while it scrolls: a photograph takes their place.
 */
async function phoneWithPhotographs(app: App): Promise<Page> {
  const page = await app.phone()
  await page.setViewportSize({ width: 400, height: 400 })
  await page.goto(`${app.url}/image/treatment/12.jpg`)
  const body = await page.screenshot({ type: 'jpeg' })
  await page.setViewportSize({ width: 375, height: 812 })
  await page.route(/\/image\/.*\.jpg/, (route) => route.fulfill({ contentType: 'image/jpeg', body }))
  return page
}

/** The goods list with as many cards as nobody has treatments. */
async function longList(app: App): Promise<Page> {
  const page = await phoneWithPhotographs(app)
  await page.route('**/api/get_goods_list?*', async (route) => {
    const url = new URL(route.request().url())
    if (!url.searchParams.has('category_id')) return route.continue()
    const number = Number(url.searchParams.get('page'))
    url.searchParams.set('page', '1')
    const response = await route.fetch({ url: url.href })
    const reply = (await response.json()) as { data: { id: number }[] }
    const perPage = 100
    const data = Array.from({ length: perPage }, (_, place) => {
      const goods = reply.data[place % reply.data.length]!
      return { ...goods, id: goods.id + 1000 * (number * perPage + place) }
    })
    await route.fulfill({ json: { ...reply, data, meta: { current_page: number, last_page: cards / perPage } } })
  })
  // Copies open the treatment that they were made from
  await page.route(/\/api\/.*[?&](id|goods_id)=\d{4,}/, (route) =>
    route.continue({
      url: route
        .request()
        .url()
        .replace(/([?&](?:id|goods_id)=)\d+(\d{3})\b/, '$1$2'),
    }),
  )
  await page.goto(app.url + list)
  await page.locator('.group .card').first().waitFor()
  while ((await page.locator('.group .card').count()) < cards) {
    await page.evaluate(() => document.querySelector('.page:not(.covered) .scroller')!.scrollTo(0, 1e6))
    await page.waitForTimeout(100)
  }
  return page
}

/** From the touch to the first frame that answers it, as the browser itself measures it, in steps of 8 ms. */
async function tap(page: Page, x: number, y: number): Promise<number> {
  await page.evaluate(() => {
    window.answered = new Promise((resolve, reject) => {
      const wait = new PerformanceObserver((list) => {
        const click = list.getEntriesByName('click')[0]
        if (click) resolve(click.duration)
      })
      wait.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit)
      // Faster than the browser cares to tell
      document.addEventListener('click', () => setTimeout(() => resolve(16), 3000), { once: true })
      setTimeout(() => reject(new Error('There was nothing to tap')), 10_000)
    })
  })
  await page.touchscreen.tap(x, y)
  return page.evaluate(() => window.answered)
}

/** The first card that stands free. */
async function openCard(page: Page) {
  const y = await page.evaluate(() => {
    const middles = Array.from(document.querySelectorAll('.page:not(.covered) .group .card'), (card) => card.getBoundingClientRect()).map(
      ({ top, height }) => top + height / 2,
    )
    return middles.find((middle) => middle > 250 && middle < 700)
  })
  if (!y) throw new Error('No card is in sight')
  return tap(page, 150, y)
}

/** By the title bar's arrow. */
const goBack = (page: Page) => tap(page, 20, 22)

declare global {
  interface Window {
    answered: Promise<number>
    frameTimes: number[]
  }
}

/** How long each frame takes while the list moves. */
async function scrollFrames(page: Page, browser: CDPSession): Promise<number[]> {
  const place = () => page.evaluate(() => document.querySelector('.page:not(.covered) .scroller')!.scrollTop)
  const start = await place()
  await page.evaluate(() => {
    window.frameTimes = []
    let last = performance.now()
    const next = (now: number) => {
      window.frameTimes.push(now - last)
      last = now
      if (window.frameTimes.length < 10_000) requestAnimationFrame(next)
    }
    requestAnimationFrame(next)
  })
  await browser.send('Input.synthesizeScrollGesture', { x: 180, y: 600, yDistance: -6000, speed: 1600, gestureSourceType: 'mouse' })
  if ((await place()) - start < 5000) throw new Error('The list did not move')
  return page.evaluate(() => window.frameTimes.splice(0, window.frameTimes.length, ...Array<number>(10_000)))
}

const treatment = async (page: Page) => {
  await onTop(page).locator('h1', { hasText: '商品详情' }).waitFor()
  await page.waitForLoadState('networkidle')
  // What it draws last would count as the answer to the next tap
  await page.waitForTimeout(800)
}

async function slowed(page: Page): Promise<CDPSession> {
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return browser
}

/** As a phone gets it by its own network. */
const mobileNetwork = { offline: false, latency: 100, downloadThroughput: 1_100_000, uploadThroughput: 400_000 }

/** When the first frame stands after the HTML has come, and when the largest thing on the page does. */
async function paints(page: Page, address: string) {
  const browser = await slowed(page)
  await browser.send('Network.emulateNetworkConditions', mobileNetwork)
  await page.goto(address, { waitUntil: 'networkidle' })
  const times = await page.evaluate(
    () =>
      new Promise<{ first: number; largest: number }>((resolve) => {
        const [{ responseEnd }] = performance.getEntriesByType('navigation') as [PerformanceNavigationTiming]
        const [first] = performance.getEntriesByName('first-paint')
        new PerformanceObserver((list) => resolve({ first: first!.startTime - responseEnd, largest: list.getEntries().at(-1)!.startTime })).observe({
          type: 'largest-contentful-paint',
          buffered: true,
        })
      }),
  )
  await page.context().close()
  return times
}

/** How long somebody waits who has never been here and opens a treatment by a link, until it can be bought. */
async function linkedTreatment(app: App): Promise<number> {
  const page = await app.phone()
  const browser = await slowed(page)
  await browser.send('Network.emulateNetworkConditions', mobileNetwork)
  const start = performance.now()
  await page.goto(`${app.url}/pages/goods/goods?id=1`, { waitUntil: 'commit' })
  await button(page, '立即购买').waitFor()
  const time = performance.now() - start
  await page.context().close()
  return time
}

/** The first frame of a start on a phone that keeps the app. */
async function nextStart(app: App): Promise<number> {
  const page = await app.phone({ keepsApp: true })
  await page.goto(app.url)
  await page.waitForFunction(async () => !!(await navigator.serviceWorker.ready).active)
  await page.goto('about:blank')
  const browser = await slowed(page)
  await browser.send('Network.emulateNetworkConditions', mobileNetwork)
  await page.goto(app.url)
  const painted = await page.waitForFunction(() => performance.getEntriesByName('first-paint')[0]?.startTime)
  const time = (await painted.jsonValue()) ?? Number.NaN
  await page.context().close()
  return time
}

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[], ...unknown[]] } }
  nodes: number[]
}

/** What the app holds, in MB. The machine code that the browser makes of it is left out: it grows for as long as there is something to speed up. */
async function heldBy(browser: CDPSession): Promise<number> {
  const parts: string[] = []
  const add = ({ chunk }: { chunk: string }) => void parts.push(chunk)
  browser.on('HeapProfiler.addHeapSnapshotChunk', add)
  await browser.send('HeapProfiler.takeHeapSnapshot', {})
  browser.off('HeapProfiler.addHeapSnapshotChunk', add)
  const { snapshot, nodes } = JSON.parse(parts.join('')) as HeapSnapshot
  const {
    node_fields: fields,
    node_types: [kinds],
  } = snapshot.meta
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')]
  const engines = new Set(['code', 'hidden', 'object shape'].map((name) => kinds.indexOf(name)))
  let held = 0
  for (let node = 0; node < nodes.length; node += fields.length) if (!engines.has(nodes[node + type]!)) held += nodes[node + size]!
  return held / 1024 / 1024
}

/** Opens every page of some features three times. From the second time on none brings code along: nothing of it may stay. */
async function visitAll(app: App, fields: string[]) {
  const page = await app.phone({ as: member })
  const browser = await page.context().newCDPSession(page)
  const tab = await watchedApp(page, app.url)
  const paths = (await Promise.all(fields.map((field) => tab.pathsOf(field)))).flat()
  const sizes: number[] = []
  for (let round = 0; round < 3; round++) {
    for (const path of [...paths, '/pages/index/index' as const]) {
      const faults = await tab.visit({ path, values: { id: 1 }, stored: {}, server: 'answers well', mayRefuse: true })
      // What is measured after that would be another tab
      if (faults[0]?.startsWith('The app ')) throw new Error(`${path}: ${faults[0]}`)
    }
    sizes.push(await heldBy(browser))
  }
  return { opened: paths.length, sizes }
}

type Row = [what: string, goal: string, now: string]

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)

/** Several tabs share the pages: what each of them holds doesn't depend on the others. */
async function memory(): Promise<Row[]> {
  const app = await startApp({ folder: await buildWatched() })
  const fields = readdirSync('src/features')
  const tabs = await Promise.all(
    [0, 1, 2, 3].map((tab) =>
      visitAll(
        app,
        fields.filter((_, place) => place % 4 === tab),
      ),
    ),
  )
  await app.close()
  const opened = sum(tabs.map(({ opened }) => opened))
  const sizes = [0, 1, 2].map((round) => sum(tabs.map(({ sizes }) => sizes[round]!)).toFixed(1))
  return [[`memory after opening and closing ${opened} pages, once, twice and three times`, 'as before', `${sizes.join(', ')} MB`]]
}

async function repeat<Measured>(times: number, measure: () => Promise<Measured>): Promise<Measured[]> {
  const all: Measured[] = []
  while (all.length < times) all.push(await measure())
  return all
}

const inMs = (values: number[]) => `${median(values).toFixed()} ms`

async function start(app: App): Promise<Row[]> {
  const home = await repeat(5, async () => paints(await app.phone(), app.url))
  const empty = await repeat(3, async () => {
    const page = await app.phone()
    await page.route('**/empty', (route) => route.fulfill({ contentType: 'text/html', body: '<p>Lumivey' }))
    return paints(page, `${app.url}/empty`)
  })
  const linked = await repeat(5, () => linkedTreatment(app))
  const next = await repeat(3, () => nextStart(app))
  return [
    ['first paint of the home tab after its HTML has come', '100 ms', inMs(home.map(({ first }) => first))],
    ['… of a page with a single word, which is the browser’s own share', '', inMs(empty.map(({ first }) => first))],
    ['largest paint of the home tab, from the start', '2500 ms', inMs(home.map(({ largest }) => largest))],
    ['a treatment that a link opens on a first visit', '2500 ms', inMs(linked)],
    ['first paint of the second start', '300 ms', inMs(next)],
  ]
}

/** Opens a treatment and goes back, twice. */
async function openAndReturn(page: Page) {
  await onTop(page).locator('.group .card').first().waitFor()
  await page.waitForTimeout(1000)
  const times: { open: number; back: number }[] = []
  for (let round = 0; round < 2; round++) {
    const open = await openCard(page)
    await treatment(page)
    times.push({ open, back: await goBack(page) })
    await page.waitForTimeout(1000)
  }
  await page.context().close()
  return times as [first: { open: number; back: number }, again: { open: number; back: number }]
}

const both = (rounds: Awaited<ReturnType<typeof openAndReturn>>[], way: 'open' | 'back') =>
  `${median(rounds.map(([first]) => first[way]))} / ${median(rounds.map(([, again]) => again[way]))}`

async function shortList(app: App): Promise<Row[]> {
  const rounds = await repeat(5, async () => {
    const page = await phoneWithPhotographs(app)
    await page.goto(app.url + list)
    await slowed(page)
    return openAndReturn(page)
  })
  return [
    ['opening a treatment from a short list, first / again', '100 ms', both(rounds, 'open')],
    ['going back to that list', '100 ms', both(rounds, 'back')],
  ]
}

async function thousandCards(app: App): Promise<Row[]> {
  const rounds = await repeat(3, async () => {
    const page = await longList(app)
    const browser = await slowed(page)
    await page.evaluate(() => document.querySelector('.page:not(.covered) .scroller')!.scrollTo(0, 40_000))
    await page.waitForTimeout(1000)
    return { frames: await scrollFrames(page, browser), taps: await openAndReturn(page) }
  })
  const taps = rounds.map(({ taps }) => taps)
  const slow = rounds.map(({ frames }) => frames.filter((time) => time > 25).length)
  return [
    [`opening a treatment from a list of ${cards} cards, first / again`, '100 ms', both(taps, 'open')],
    ['going back to that list', '100 ms', both(taps, 'back')],
    ['frames over 25 ms while it scrolls', '0', `${median(slow)} of ${median(rounds.map(({ frames }) => frames.length))}`],
  ]
}

const parts = { start, short: shortList, long: thousandCards, memory }

/** All parts, or those that are named: `npm run bench -- short long`. */
async function bench(names: string[]) {
  const load = loadavg()[0]! / availableParallelism()
  const app = await startApp()
  console.log(`\nProcessor slowed ${slowdown} times, medians\n`)
  for (const [name, measure] of Object.entries(parts)) {
    if (names.length && !names.includes(name)) continue
    for (const [what, goal, now] of await measure(app)) console.log(what.padEnd(76), goal.padEnd(12), now)
  }
  await app.close()
  if (load > 0.3) console.log(`\nOther work keeps this machine busy (${load.toFixed(1)} waiting for each processor): the times are too long.`)
  console.log('\nWithout a graphics chip the processor also draws every frame: there a phone scrolls better than this.')
}

await bench(process.argv.slice(2))
