import type { Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, button, member, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/** Taps the same place again and again, whatever lies there by then. On a busy machine a tap itself takes a while. */
async function tapSteadily(page: Page, target: Locator, times: number, every = 600) {
  await target.tap({ trial: true })
  const { x, y, width, height } = (await target.boundingBox())!
  const start = Date.now()
  for (let count = 0; count < times; count++) {
    await page.waitForTimeout(Math.max(start + count * every - Date.now(), 0))
    await page.touchscreen.tap(x + width / 2, y + height / 2)
  }
  // The last one has its effect, and a page has moved
  await page.waitForTimeout(700)
}

it('steady taps take away one picture and one paragraph after another', async () => {
  const page = await app.openAs(member, '/pagesA/news-detail/createArticle/create-one')
  await addPictures(page, button(page, '添加封面'), 3)
  await tapSteadily(page, button(page, '删除图片1'), 3)
  expect(
    await onTop(page)
      .getByRole('button', { name: /删除图片/ })
      .count(),
  ).toBe(0)

  await page.goto(`${app.url}/pagesA/news-detail/createArticle/create-two`)
  for (let count = 0; count < 5; count++) await button(page, '添加文本').tap()
  const before = await button(page, '删除').count()
  // The page goes on to the last one
  await page.waitForTimeout(1000)
  await tapSteadily(page, button(page, '删除').nth(2), 3)
  expect(await button(page, '删除').count()).toBe(before - 3)
})

it('steady taps turn a choice, a heart and an order as often', async () => {
  const page = await app.openAs('13800138003', '/pagesC/store-information/form')
  await onTop(page)
    .getByRole('button', { name: /特色服务/ })
    .tap()
  await titled(page, '特色服务')
  const service = onTop(page).locator('[aria-pressed]').first()
  const wasOn = await service.getAttribute('aria-pressed')
  await tapSteadily(page, service, 3)
  expect(await service.getAttribute('aria-pressed')).not.toBe(wasOn)

  await page.goto(`${app.url}/pages/goods/goods?id=1`)
  const favorite = onTop(page).getByRole('button', { name: /收藏/ })
  await tapSteadily(page, favorite, 3)
  expect(await favorite.getAttribute('aria-pressed')).toBe('true')

  await page.goto(`${app.url}/pagesB/topic_info/index?id=1`)
  const arrows = button(page, '价格').locator('.directions .icon')
  await tapSteadily(page, button(page, '价格'), 1)
  const first = await arrows.first().getAttribute('class')
  await tapSteadily(page, button(page, '价格'), 1)
  expect(await arrows.first().getAttribute('class')).not.toBe(first)
  await tapSteadily(page, button(page, '价格'), 2)
  expect(await arrows.first().getAttribute('class')).not.toBe(first)
})

it('two short messages are sent one right after the other', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=20')
  await button(page, '咨询').tap()
  for (const text of ['好', '谢谢']) {
    await onTop(page).getByRole('textbox', { name: '消息' }).tap()
    await page.keyboard.insertText(text)
    const { x, y } = (await button(page, '发送').boundingBox())!
    await page.touchscreen.tap(x + 10, y + 10)
  }
  await onTop(page).locator('.own').filter({ hasText: '谢谢' }).waitFor()
})

it.each([250, 450, 800])('two taps %i ms apart open a sheet or a page, and nothing on it', async (every) => {
  const page = await app.openAs(member, '/pages/goods/goods?id=1')
  const dialog = page.getByRole('dialog')
  for (const name of [/已选/, '领券']) {
    await tapSteadily(page, onTop(page).getByRole('button', { name }), 2, every)
    expect(await dialog.count()).toBe(1)
    await tapSteadily(page, dialog.getByRole('button', { name: '关闭' }), 2, every)
    expect(await dialog.count()).toBe(0)
    await titled(page, '商品详情')
  }
  await tapSteadily(page, button(page, '咨询'), 2, every)
  await onTop(page).getByRole('textbox', { name: '消息' }).waitFor()
  await tapSteadily(page, button(page, '返回'), 1)
  await titled(page, '商品详情')
})

it('steady taps on the way back lead as far back, also where a page draws its own arrow, and no further', async () => {
  const page = await app.openAs(member, '/pagesB/hospital/index1?id=1')
  await onTop(page).getByRole('button', { name: /¥/ }).first().tap()
  await titled(page, '商品详情')
  await tapSteadily(page, button(page, '返回'), 3)
  await page.locator('.tab-bar:not([inert])').waitFor()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

it.each([
  ['预约', '/pagesB/hospital/index?id=1', '**/api/company/reserve'],
  ['立即报名', '/pagesB/hospital/activity-detail?id=1&hospitalId=1', '**/api/activity_company/user_apply'],
])('impatient taps on %s only open the sheet', async (name, path, sending) => {
  const page = await app.openAs('13800138003', path)
  let isSent = false
  await page.route(sending, (route) => {
    isSent = true
    return route.continue()
  })
  await tapSteadily(page, button(page, name), 3)
  await page.getByRole('dialog').waitFor()
  expect(isSent).toBe(false)
})
