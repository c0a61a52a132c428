/*
 * Buys a treatment in an old Chromium and checks the notice that asks for a newer browser. Where
 * that build can't run, app stays undefined: both tests then skip themselves, and the teardown has
 * nothing to close.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { buy, member, onTop, startApp, titled, type App } from './browser'
import { findOldBrowser } from './find-browser'

const runs = process.platform === 'linux' && process.arch === 'x64'

let app: App | undefined
beforeAll(async () => {
  if (runs) app = await startApp({ browser: findOldBrowser() })
})
afterAll(() => app?.close())

test('on a phone of 2022, people change tabs and order a treatment', async ({ skip }) => {
  if (!app) return skip('Chromium 106 is packed for Linux on x64 only')
  const page = await app.openAs(member, '/')
  // Gathers uncaught errors of the page from here on. The list must be empty at the end, even if
  // each step seemed to work.
  const errors: Error[] = []
  page.on('pageerror', (error) => errors.push(error))
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true })

  await onTop(page).getByText('精选商户').waitFor()
  await tab('Glowline').tap()
  await onTop(page).getByText('推荐').first().waitFor()
  await tab('首页').tap()
  await onTop(page).getByText('皮肤美容').first().tap()
  await titled(page, '皮肤美容')
  await onTop(page).getByText('水光注射 基础补水').first().tap()
  await titled(page, '商品详情')
  expect(await buy(page)).toBeGreaterThan(0)
  expect(errors).toEqual([])
})

test('an older browser says by itself that it needs an update', async ({ skip }) => {
  if (!app) return skip('Chromium 106 is packed for Linux on x64 only')
  const page = await app.phone()
  // An init script runs before the page's own scripts, so their first call of CSS.supports already
  // gets false.
  await page.addInitScript(() => (CSS.supports = () => false))
  await page.goto(app.url)
  await page.getByRole('heading', { name: '请先更新浏览器' }).waitFor()
  expect(await page.locator('script[type=module], #app').count()).toBe(0)
})
