/*
 * Sweeps over the app's pages in two ways. The first test goes through the pages of each feature
 * as a guest and as a member, under each listed behaviour of the server, and reports the faults
 * together. The second keeps one member's page open and changes data on the server while another
 * page lies on top, to see that the covered page catches up.
 */
import { readdirSync } from 'node:fs'
import { afterAll, beforeAll, it } from 'vitest'
import type { Address } from '@/runtime/pages'
import { member, onTop, startApp, type App } from './browser'
import { people, samples, type Sample } from './samples'
import { behaviours, buildWatched, watchedApp } from './watched-app'

let app: App
beforeAll(async () => {
  app = await startApp({ folder: await buildWatched({ named: true }) })
})
afterAll(() => app?.close())

/**
 * The features are the folders found in src/features, so a new one is visited without being listed
 * here. The path is relative to the working directory. Each entry gives two visits: three folders
 * and 'app' make eight.
 */
const visits = ['app', ...readdirSync('src/features')].flatMap((field) => [
  { field, person: 'guest', mobile: undefined },
  { field, person: 'member', mobile: people[field] ?? member },
])

it.concurrent.each(visits)(
  '$field: every page has something to show to a $person, whatever the server does',
  { timeout: 600_000 },
  async ({ field, mobile }) => {
    const tab = await watchedApp(await app.phone({ as: mobile }), app.url)
    const paths = await tab.pathsOf(field)
    // Faults are gathered and thrown at the end, so that one run names all faulty pages of the
    // field instead of stopping at the first.
    const faulty: string[] = []
    for (const server of behaviours) {
      for (const path of paths) {
        // A page without a sample is opened with id=1 and nothing stored. A sample with an empty
        // query keeps it empty, since ?? replaces only null and undefined.
        const { query, stored = {}, refused = false }: Sample = samples[path] ?? {}
        const values = query ?? { id: 1 }
        // A page may turn the visitor away if its sample says so, or if nobody is logged in.
        const faults = await tab.visit({ path, values, stored, server, mayRefuse: refused || !mobile })
        const address = `${path}?${new URLSearchParams(Object.entries(values).map(([name, value]) => [name, String(value)]))}`
        // The same fault can occur several times during a visit; the Set lists it once per address
        // and behaviour.
        if (faults.length) faulty.push([`${address}, while the server ${server}:`, ...new Set(faults)].join('\n  '))
      }
    }
    if (faulty.length) throw new Error(`Faults on pages of "${field}":\n\n${faulty.join('\n\n')}\n`)
  },
)

/** Pages that tell of whoever looks: what they say, the call by which that changes elsewhere, and what they say then. */
const changes = [
  ['/pagesB/hospital/index', '关注', 'GET /user/follow?type=1&id=1', '已关注'],
  ['/pagesB/doctor/index', '关注', 'GET /user/follow?type=2&id=1', '已关注'],
  ['/pagesC/life/craftsman', '+关注', 'GET /user/follow?type=4&id=1', '已关注'],
  ['/pages/goods/goods', '收藏', 'GET /save_goods_favorite?goods_id=1', '已收藏'],
  ['/pagesA/income/index', 'Dewbit余额', 'POST /myinvite/signin', '每日签到'],
  ['/pagesC/my-coupon/index', '暂无优惠券~', 'POST /coupon/draw?coupon_id=5', '澜屿白复诊券'],
  ['/pages/order/order', '拾光有屿美容馆', 'POST /order_add?goods_id[0][id]=1&goods_id[0][sku]=1001&user_phone=13800138013', '厦门澜屿白医疗美容门诊部'],
] as const

it('a page tells what changed while another one lay over it', { timeout: 300_000 }, async () => {
  const page = await app.phone({ as: '13800138013' })
  await page.goto(app.url)
  // The steps below drive the app through window.app, which does not exist until the app has
  // started.
  await page.waitForFunction(() => window.app)
  for (const [path, before, call, after] of changes) {
    await page.evaluate((path) => window.app.relaunch(...([path, { id: 1 }] as Address)), path)
    await onTop(page).getByText(before, { exact: true }).first().waitFor()
    await page.evaluate(() => window.app.push('/pages/static-page/page', { id: 1 }))
    await onTop(page).getByText('先看三张证').first().waitFor()
    // The call bypasses the app's own code, so the app cannot learn of the change from its own
    // requests. "GET /user/follow?type=1&id=1" is split at the blank into method and address, so
    // an address must not contain one.
    await page.evaluate(async (call) => {
      const [method, address] = call.split(' ')
      const { access_token } = JSON.parse(localStorage.getItem('_token') ?? '{}') as { access_token: string }
      // Awaited before going back, so the server has answered by the time the covered page shows
      // again. The status is not looked at: a refused call shows up as a timeout on the text
      // expected below.
      await fetch(`/api${address}`, { method, headers: { Authorization: `Bearer ${access_token}` } })
      window.app.back()
    }, call)
    await onTop(page).getByText(after, { exact: true }).first().waitFor()
  }
})
