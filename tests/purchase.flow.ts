import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const onTop = (page: Page) => page.locator('.page:not(.covered)')
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const titled = (page: Page, text: string) => onTop(page).locator('h1', { hasText: text }).waitFor()
const told = (page: Page, text: string) => page.locator('.toast', { hasText: text }).waitFor()

async function passGuide(page: Page) {
  while (!(await button(page, '立即开启').isVisible())) {
    await page.mouse.move(300, 400)
    await page.mouse.down()
    await page.mouse.move(60, 400, { steps: 5 })
    await page.mouse.up()
    await page.waitForTimeout(400)
  }
  await button(page, '立即开启').tap()
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).tap()
}

it('leads a new user from the first start to a paid order', async () => {
  const page = await app.open('/', { firstRun: true })
  await passGuide(page)
  await page.getByRole('button', { name: '皮肤美容', exact: true }).first().tap()
  await titled(page, '皮肤美容')
  await page.getByText('光子嫩肤 全模式单次').tap()

  // The coupon needs somebody to belong to
  await titled(page, '商品详情')
  await button(page, /^领券/).tap()
  await page.getByRole('textbox', { name: '本机号码' }).fill('13911113333')
  await page.getByRole('checkbox').tap()
  await button(page, '本机号码一键登录').tap()
  await button(page, /^领券/).tap()
  await button(page, '全部领取').tap()
  await told(page, '全部领取成功')
  await button(page, /已选：单次体验/).tap()
  await button(page, '三次疗程').tap()
  await button(page, '完成').tap()
  await button(page, '立即购买').tap()

  await titled(page, '确认订单')
  expect(await page.getByLabel('手机号').inputValue()).toBe('13911113333')
  await button(page, /^已减￥150.00/).tap()
  await button(page, /张可用/).tap()
  await page.locator('.coupon', { hasText: '光电焕肤券' }).getByRole('button', { name: '立即使用' }).tap()
  await button(page, /^已减￥120.00/).waitFor()
  await button(page, '立即购买').tap()

  await titled(page, '支付订单')
  await onTop(page).getByText('￥70.00').waitFor()
  await button(page, '确认支付').tap()
  await button(page, '支付成功').tap()
  await titled(page, '订单详情')
  await onTop(page).getByText('待使用').waitFor()
  await onTop(page).getByText(/^\d{12}$/).waitFor()
  await page.goBack()
  await titled(page, '商品详情')
})

it('loses no order and takes no money twice when the server is gone or the payment fails', async () => {
  const page = await app.openAs('13800138001', '/pages/goods/goods?id=1')
  const gone = (path: string) => page.route(`**/api${path}*`, (route) => route.abort())
  const returned = (path: string) => page.unroute(`**/api${path}*`)

  await button(page, '立即购买').tap()
  await gone('/order_add')
  await page.getByLabel('手机号').fill('13900139000')
  await button(page, '立即购买').tap()
  await told(page, '网络异常')
  await returned('/order_add')
  expect(await page.getByLabel('手机号').inputValue()).toBe('13900139000')
  await button(page, '立即购买').tap()

  await titled(page, '支付订单')
  await gone('/pay_wxapp')
  await button(page, '确认支付').tap()
  await told(page, '网络异常')
  await returned('/pay_wxapp')
  for (const failure of ['支付失败', '取消支付']) {
    await button(page, '确认支付').tap()
    await button(page, failure).tap()
    await told(page, '支付失败')
  }

  // Two orders waited for their payment before: after two more the server wants to see money
  const buyAgain = async () => {
    await page.goBack()
    await button(page, '立即购买').tap()
    await page.getByLabel('手机号').waitFor()
    await button(page, '立即购买').tap()
  }
  await buyAgain()
  await titled(page, '支付订单')
  await buyAgain()
  await titled(page, '支付订单')
  await buyAgain()
  await page.getByRole('dialog').getByText('您有5笔订单待付款').waitFor()
})
