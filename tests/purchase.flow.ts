/*
 * Walks the shop's buying path in a browser: goods page, order confirmation, pay page, order
 * details, then refund or cancellation. One app serves all tests here, and each test opens its own
 * page on it. Several pages carry buttons with the same words, so a test waits for the title of
 * the next page before it taps again. Failures are staged by routes that cut off or replace single
 * answers, which shows how the pages behave when server and phone know different things about an
 * order.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { answer, button, member, onTop, passGuide, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
// If the start failed, `app` is still undefined, and the optional call keeps this hook from adding
// a second error to the real one.
afterAll(() => app?.close())

/**
 * Needs the login screen to be open already. It returns after the last tap, not after the login,
 * so the caller has to wait for the page that follows.
 */
async function logInByCode(page: Page, mobile: string) {
  // The carrier's screen comes first; its phone icon leads to the other ways
  await page.getByRole('button', { name: '手机号', exact: true }).tap()
  await onTop(page).getByPlaceholder('请输入您的手机号码').fill(mobile)
  await button(page, '获取验证码').tap()
  // This label stands for a request that went through. Asking `smsCode` sooner could come before
  // there is a code.
  await onTop(page).getByText('重新获取').waitFor()
  await onTop(page)
    .getByPlaceholder('请输入验证码')
    .fill(await app.smsCode(mobile))
  await onTop(page).getByRole('checkbox').tap()
  await button(page, '免密登录').tap()
}

it('leads a new user from the guide to a paid order and its refund', async () => {
  const page = await app.open('/', { firstRun: true })
  await passGuide(page)
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).tap()
  await button(page, '皮肤美容').first().tap()
  await titled(page, '皮肤美容')
  await onTop(page).getByText('水光注射 基础补水').first().tap()
  await titled(page, '商品详情')

  // Nobody is logged in yet, so this tap leads to the login. Afterwards the goods page is back,
  // not the order, and the same button has to be tapped once more below.
  await button(page, '立即购买').tap()
  await logInByCode(page, '13800138020')
  await titled(page, '商品详情')

  await onTop(page).getByText('领券').tap()
  await page.getByRole('dialog').getByRole('button', { name: '立即领取' }).first().tap()
  await page.getByText('领取成功').waitFor()
  // The dialog must be gone before the next tap, or it could still lie over the button.
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await button(page, '立即购买').tap()
  await titled(page, '确认订单')
  // Nobody picked the coupon here: having claimed it on the goods page is enough for the price to
  // drop.
  await onTop(page).getByText('已减').waitFor()
  await button(page, '立即购买').tap()
  await titled(page, '支付订单')
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()

  await titled(page, '订单详情')
  // Anchored at both ends, so that only a text of exactly twelve digits counts as the order
  // number. A mobile number has eleven.
  await onTop(page)
    .getByText(/^\d{12}$/)
    .waitFor()
  await button(page, '申请退款').tap()
  await page.getByRole('button', { name: '坚持退款' }).tap()
  await titled(page, '申请退款')
  await button(page, '申请退款').tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await onTop(page).getByText('退款中').first().waitFor()
})

it('takes no money and loses no order when a payment is cancelled, fails or the server is gone', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=3')
  await button(page, '立即购买').tap()
  await titled(page, '确认订单')

  const orders: string[] = []
  // Counts attempts, not successes: a request is reported here even if a route aborts it or
  // answers in the server's place.
  page.on('request', (request) => void (request.url().endsWith('/api/order_add') && orders.push(request.url())))
  await page.route('**/api/order_add', (route) => route.abort(), { times: 1 })
  await button(page, '立即购买').tap()
  await page.getByRole('status').getByText('网络异常').waitFor()
  // The refusal comes with code 0; the `order_id` of -1 and the text in `sms` carry it. A page
  // that looked at the code alone would go on to pay.
  await page.route('**/api/order_add', (route) => route.fulfill({ json: { code: 0, sms: '该商品已售罄', data: { order_id: -1 } } }), { times: 1 })
  await button(page, '立即购买').tap()
  await page.getByText('该商品已售罄').waitFor()
  await page.getByRole('dialog').getByRole('button').tap()

  // A second tap that comes when the pay page is there already must not pay
  const isPaying = page.evaluate(async () => {
    // This runs inside the browser and is awaited only after the double click, so it is already
    // watching when the pay page comes.
    const named = (name: string) => [...document.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)
    // Looks once per frame, to catch the button in the first moment it exists. Asking from the
    // test's side might be too late to see what covers it.
    while (!named('确认支付')) await new Promise(requestAnimationFrame)
    const { x, y } = named('确认支付')!.getBoundingClientRect()
    // `elementFromPoint` gives what a tap at that spot would hit. False means that something else
    // still lies over the pay button.
    return named('确认支付')!.contains(document.elementFromPoint(x + 50, y + 20))
  })
  await button(page, '立即购买').dblclick()
  expect(await isPaying).toBe(false)
  await titled(page, '支付订单')
  // One attempt was cut off, one was answered as sold out, and the two clicks of the double click
  // made one together.
  expect(orders).toHaveLength(3)

  // Cancelling and failing end in the same message, and the pay button has to work again for the
  // next round.
  for (const outcome of ['取消支付', '支付失败']) {
    await button(page, '确认支付').tap()
    await page.getByRole('button', { name: outcome }).tap()
    await page.getByRole('status').getByText('支付失败').waitFor()
  }
  await page.route('**/api/pay_wxapp', (route) => route.abort(), { times: 1 })
  await button(page, '确认支付').tap()
  await expect.poll(() => button(page, '确认支付').isEnabled()).toBe(true)
  await page.goBack()
  // An hour is given for paying. 59 is accepted too, because a minute may have begun to run out
  // since the order was made.
  await page.goto(`${app.url}/pages/order/order?state=1`)
  await onTop(page)
    .getByText(/^剩余付款时间(60|59)分钟$/)
    .first()
    .waitFor()
})

// Each row holds a page and the title that one tap leads to. Three taps from the goods page must
// stop at the confirmation and not run on to the pay page.
it.each([
  ['/pages/goods/goods?id=3', '确认订单'],
  ['/pages/order/createOrder?goods_id=4&sku_id=1009', '支付订单'],
])('takes a second tap on %s for none on the page that has come', async (path, next) => {
  const page = await app.openAs('13800138003', path)
  // A trial waits until the button could be tapped but does not tap, so the box is measured when
  // it has come to rest.
  await button(page, '立即购买').tap({ trial: true })
  const { x, y } = (await button(page, '立即购买').boundingBox())!
  // Slower than a double tap, and faster than anybody reads
  for (let taps = 0; taps < 3; taps++) {
    // A bare touch at a point neither waits for the button nor asks what is there now, just like a
    // finger.
    await page.touchscreen.tap(x + 50, y + 20)
    await page.waitForTimeout(400)
  }
  await titled(page, next)
  // A page change set off by the last tap could still be on its way, so the title is checked again
  // a second later.
  await page.waitForTimeout(1000)
  await titled(page, next)
  expect(await page.getByRole('dialog').count()).toBe(0)
})

it('orders once what was ordered in a dead spot, and tried again from the start', async () => {
  const page = await app.openAs('13800138002', '/pages/order/createOrder?goods_id=4&sku_id=1009')
  const unpaid = onTop(page).getByRole('article')
  await page.route('**/api/order_add', async (route) => {
    await route.fetch()
    // The next call for the order list fails as well, so the page cannot find out by itself
    // whether the order exists.
    await page.route('**/api/lifebeauty/lborderlist?*', (next) => next.abort(), { times: 1 })
    await route.abort()
  })
  await button(page, '立即购买').tap()
  await page.getByText('没有收到下单结果，订单可能已经生成').waitFor()

  // The route outlives the reload. A second `order_add` would therefore reach the server too, and
  // show as a second article at the end.
  await page.reload()
  await button(page, '立即购买').tap()
  await answer(page, '不用了').tap()
  await titled(page, '支付订单')
  await page.goto(`${app.url}/pages/order/order?state=1`)
  await unpaid.first().waitFor()
  expect(await unpaid.count()).toBe(1)
})

it('lowers the price by coupons that are claimed while confirming the order', async () => {
  const page = await app.openAs('13800138002', '/pages/goods/goods?id=3')
  await button(page, '立即购买').tap()
  await onTop(page).getByText('张可领').tap()
  await answer(page, '全部领取').tap()
  await page.getByText('全部领取成功').waitFor()
  await answer(page, '关闭').tap()
  await onTop(page).getByText('已减').waitFor()
})

it('cancels an order that waits for its payment', async () => {
  const page = await app.openAs(member, '/pages/order/order?state=1')
  const unpaid = onTop(page).getByRole('article')
  await unpaid.first().waitFor()
  // Counted only after the first article is there, as an unloaded list would give 0.
  const count = await unpaid.count()
  await unpaid.first().tap()

  await titled(page, '订单详情')
  await button(page, '取消订单').tap()
  await page.getByRole('button', { name: '坚持取消' }).tap()
  await page.getByRole('status').getByText('订单已取消').waitFor()
  await onTop(page).getByText('订单已关闭').waitFor()

  await page.goBack()
  await expect.poll(() => unpaid.count()).toBe(count - 1)
})

// On a clock 120 minutes ahead, a deadline in 60 minutes seems to have passed an hour ago. An
// order time read in the wrong zone would shift it in the same way.
it.each([
  ['Asia/Tokyo', 0],
  ['America/Los_Angeles', 0],
  ['Asia/Shanghai', 120],
])('lets an order be paid and cancelled in %s, on a phone that is %i minutes ahead', async (zone, ahead) => {
  const page = await app.open('/pages/order/createOrder?goods_id=4&sku_id=1009', { as: member, zone, ahead })
  await button(page, '立即购买').tap()
  await titled(page, '支付订单')
  await page.goto(`${app.url}/pages/order/order?state=1`)
  const order = onTop(page).getByRole('article').first()
  await order.getByText(/^剩余付款时间(60|59)分钟$/).waitFor()
  await order.getByRole('button', { name: '付款' }).waitFor()
  await order.tap()
  await button(page, /^付款/).waitFor()
  await button(page, '取消订单').tap()
  await page.getByRole('button', { name: '坚持取消' }).tap()
  await onTop(page).getByText('订单已关闭').waitFor()
})

it('leads whoever left the pay page to the paid order, and back to where they were', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=3')
  await button(page, '立即购买').tap()
  await titled(page, '确认订单')
  await button(page, '立即购买').tap()
  await titled(page, '支付订单')
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()
  await onTop(page).getByText('正在确认支付结果').waitFor()
  await page.goBack()
  // The titles must come in this order: first the goods page that was gone back to, then the order
  // once the payment is confirmed. Going back from there must not show the confirmation or pay
  // page.
  await titled(page, '商品详情')
  await titled(page, '订单详情')
  await page.goBack()
  await titled(page, '商品详情')
})

it('shows a paid order as paid when the provider’s answer or the person was faster than the server', async () => {
  const page = await app.openAs(member, '/pages/order/createOrder?goods_id=4&sku_id=1009')
  await button(page, '立即购买').tap()
  await titled(page, '支付订单')
  await button(page, '确认支付').tap()
  // The money is taken, and the answer is not heard
  await page.route('**/simulated/pay', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await page.getByRole('button', { name: '支付成功' }).tap()
  await titled(page, '订单详情')
  await onTop(page).getByText('待使用').waitFor()
  // The second half needs the provider's answer to be heard again; there the person is the one who
  // leaves too early.
  await page.unroute('**/simulated/pay')

  await page.goto(`${app.url}/pages/order/order?state=1`)
  await button(page, '付款').first().tap()
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()
  await onTop(page).getByText('正在确认支付结果').waitFor()
  await page.goBack()
  const waiting = onTop(page).getByRole('article').filter({ hasText: '正在确认支付结果' })
  await waiting.waitFor()
  // The mark has to vanish without a reload, so the list itself must keep asking.
  await waiting.waitFor({ state: 'detached' })
})
