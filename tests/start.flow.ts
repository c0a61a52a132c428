import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { answer, button, onTop, passGuide, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app.close())

/** How many of the screen's pixels two pictures of it do not share. */
const difference = (page: Page, pictures: Buffer[]) =>
  page.evaluate(
    async (pictures) => {
      const [first, second] = await Promise.all(
        pictures.map(async (picture) => {
          const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${picture}`)).blob())
          const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!
          context.drawImage(bitmap, 0, 0)
          return context.getImageData(0, 0, bitmap.width, bitmap.height).data
        }),
      )
      return first!.reduce((count, value, place) => count + Number(Math.abs(value - second![place]!) > 8), 0) / first!.length
    },
    pictures.map((picture) => picture.toString('base64')),
  )

/** A phone that never gets the app's code before it is released. */
async function slowPhone() {
  const page = await app.phone()
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await page.route(/\.(js|css)$/, async (route) => {
    await released
    await route.continue()
  })
  return { page, release }
}

test('before any code is there, the home tab stands in the shape that it will have', async () => {
  const { page, release } = await slowPhone()
  await page.addInitScript(() => localStorage.setItem('currentLocation', JSON.stringify({ code: 350200, name: '厦门市' })))
  await page.route('**/api/**', () => {})
  await page.goto(app.url, { waitUntil: 'commit' })
  await page.locator('#splash').getByText('精选商户').waitFor()
  const splash = await page.screenshot({ animations: 'disabled' })
  release()
  await page.locator('#splash').waitFor({ state: 'detached' })
  const home = await page.screenshot({ animations: 'disabled' })
  // The city's name is all that has yet to come
  expect(await difference(page, [splash, home])).toBeLessThan(0.002)
})

test('a page that an address names waits under a plain title bar', async () => {
  const { page, release } = await slowPhone()
  await page.goto(`${app.url}/pages/goods/goods?id=1`, { waitUntil: 'commit' })
  await page.locator('#splash .spinner').waitFor()
  expect(await page.locator('#splash').innerText()).toBe('')
  release()
  await page.locator('#splash').waitFor({ state: 'detached' })
  await onTop(page).locator('h1', { hasText: '商品详情' }).waitFor()
})

test('the city that a newcomer chose outlives a reload', async () => {
  const page = await app.open('/', { firstRun: true })
  await passGuide(page)
  await answer(page, '关闭').tap()
  await button(page, '全部城市').tap()
  await onTop(page).getByText('定位失败，点击重新定位').waitFor()
  await button(page, '福建省').tap()
  await button(page, '厦门市').tap()
  await button(page, '厦门').waitFor()
  await page.reload()
  await button(page, '厦门').waitFor()
})
