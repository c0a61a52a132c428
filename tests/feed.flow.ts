/*
 * Tests that the news feed and the wiki lead into details and back without losing one's place. The
 * feed's panels lie side by side and scroll on their own, so the helpers read one panel's titles
 * or scroll position by its name, and swipe moves a finger across or along them. Positions are
 * read before and after each excursion and compared.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { member, onTop, startApp, tab, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/**
 * The name goes into the selector without quotes, so it has to be a plain word such as 推荐; a blank
 * in it would break the selector.
 */
const panel = (page: Page, name: string) => page.locator(`[role=tabpanel][aria-label=${name}]`)
const titles = (page: Page, name: string) => panel(page, name).locator('article h3')
const placeOf = (page: Page, name: string) =>
  panel(page, name)
    .locator('.scrolls')
    .evaluate((area) => area.scrollTop)

/** A finger that moves over the screen. */
async function swipe(page: Page, x: number, y: number) {
  // The touches go through the DevTools protocol, which Playwright offers for Chromium only.
  const phone = await page.context().newCDPSession(page)
  // part runs from 0 to 1 and the path is centred on the point 188, 420. For y = -500 the finger
  // goes from 670 up to 170; for x = -300 it goes from 338 left to 38. A touchEnd has to come with
  // an empty list of points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x: 188 + x * (part - 0.5), y: 420 + y * (part - 0.5) }] })
  await touch('touchStart', 0)
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', step / 10)
    // About one frame at 60 Hz, so that the moves arrive spread out like those of a finger and not
    // all at once.
    await page.waitForTimeout(16)
  }
  await touch('touchEnd', 1)
}

/** Which tab the panels have come to rest on. */
const restsOn = (page: Page) =>
  onTop(page)
    .locator('.panels')
    .evaluate((area) => [...area.children].find((panel) => Math.abs(panel.getBoundingClientRect().left) < 1)?.getAttribute('aria-label'))

it('keeps every tab of Glowline where it was left', async () => {
  const page = await app.openAs(member, '/pages/news/news')
  await titles(page, '推荐').first().waitFor()

  await panel(page, '推荐').getByRole('button', { name: '光子嫩肤' }).first().tap()
  await titles(page, '推荐').filter({ hasText: '光子第三次' }).waitFor()
  // A second tap on the project takes the filter off again. Ten titles then make the list long
  // enough for the swipe below.
  await panel(page, '推荐').getByRole('button', { name: '光子嫩肤' }).first().tap()
  await titles(page, '推荐').nth(9).waitFor()

  await swipe(page, 0, -500)
  await expect.poll(() => placeOf(page, '推荐')).toBeGreaterThan(300)
  await swipe(page, -300, 0)
  await titles(page, '本地').first().waitFor()
  // restsOn gives undefined while no panel's left edge is within a pixel of the screen's, so
  // polling passes only when the movement has ended.
  await expect.poll(() => restsOn(page)).toBe('本地')
  await swipe(page, 300, 0)
  await expect.poll(() => restsOn(page)).toBe('推荐')
  expect(await tab(page, '推荐').getAttribute('aria-selected')).toBe('true')

  expect(await placeOf(page, '推荐')).toBeGreaterThan(300)
  // Takes the first title more than 200 pixels below the top edge. One further up might be
  // scrolled into view by the tap itself, which would move the very place being tested.
  const seen = await titles(page, '推荐').evaluateAll((all) => all.findIndex((title) => title.getBoundingClientRect().top > 200))
  const title = (await titles(page, '推荐').nth(seen).textContent()) ?? ''
  await titles(page, '推荐').nth(seen).tap()
  await page.locator('.pushed').getByRole('textbox', { name: '评论' }).waitFor()
  // Read while the post lies over the feed, so it includes any scrolling that the tap caused.
  const place = await placeOf(page, '推荐')
  await page.goBack()
  // The post has to be gone before the feed is measured, and the title is compared as well: an
  // equal position over a reordered list would not do.
  await page.locator('.pushed').waitFor({ state: 'detached' })
  await titles(page, '推荐').nth(seen).waitFor()
  expect([await placeOf(page, '推荐'), await titles(page, '推荐').nth(seen).textContent()]).toEqual([place, title])
})

it('leads from the beauty plan to a wiki page, and on to treatments', async () => {
  const page = await app.open('/pages/wiki/product-wiki')
  await onTop(page).getByRole('option', { name: '皮肤美容' }).tap()
  await onTop(page).locator('.stage').getByRole('button', { name: '淡斑提亮' }).tap()
  await onTop(page).getByRole('button', { name: '光子嫩肤' }).first().tap()
  await onTop(page).getByText('做光子会让皮肤变薄吗').waitFor()
  await page.goBack()
  await onTop(page).getByRole('tab', { name: '相关商品' }).tap()
  const goods = onTop(page).locator('[data-section=goods] .tile').first()
  // The name is read before the tap, since the tile may be covered afterwards; the treatment's
  // page has to contain it.
  const name = (await goods.locator('h3').textContent()) ?? ''
  await goods.tap()
  await onTop(page).getByText('立即购买').first().waitFor()
  expect(await onTop(page).textContent()).toContain(name)
})
