/*
 * Takes a prize from the wheel to a paid order, and a pack of coupons from its collection to the
 * use of one. Both tests run on one shared app instance; the first starts signed in, the second as
 * a guest who logs in on the way. Each ends in a list or detail page that shows what was stored.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { answer, button, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('draws on the wheel until a prize is won, which is claimed, paid and sent', async () => {
  const page = await app.openAs('13800138002', '/')
  // The wheel turns for eight seconds otherwise
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.goto(`${app.url}/pages/index/raffle?id=1`)
  await button(page, '抽奖').tap()
  // The first draw wins nothing and leaves two more chances; the second one brings the prize.
  await answer(page, '还有2次机会').tap()
  await button(page, '抽奖').tap()
  await answer(page, '我想要').tap()
  // Sheets that stand there at once drop a tap that comes as fast
  await page.emulateMedia({ reducedMotion: 'no-preference' })

  await titled(page, '抽奖订单')
  await button(page, '去支付').tap()
  await onTop(page).getByLabel('收货人').fill('林晓禾')
  await onTop(page).getByLabel('手机号码').fill('13800138002')
  // Sent without a region on purpose: the form has to say what is missing and keep what was typed.
  await button(page, '提交订单').tap()
  // exact keeps this from matching a longer text that goes on after these words.
  await onTop(page).getByText('请选择省、市、区', { exact: true }).waitFor()
  await onTop(page).getByText('省、市、区、街道').tap()
  await answer(page, '确认').tap()
  await onTop(page).getByLabel('详细地址').fill('上三路 78 号')
  await button(page, '提交订单').tap()

  await button(page, '确认支付').tap()
  await page.getByText('¥9.90').last().waitFor()
  await page.getByRole('button', { name: '支付成功' }).tap()
  await titled(page, '抽奖订单')
  await onTop(page).getByText('正在备货').waitFor()
  expect(await button(page, '去支付').count()).toBe(0)
  await button(page, '真丝眼罩').tap()
  // The region taken from the picker and the street typed by hand appear joined in one address.
  await onTop(page).getByText('福建省福州市仓山区上三路 78 号').waitFor()
})

it('gives a new member a pack of coupons, and takes one of them off an order', async () => {
  const page = await app.open('/pagesA/gift-pack/gift-pack?couponId=1')
  // For a guest this tap leads to the login and collects nothing yet, so it is repeated once the
  // login sheet has gone.
  await button(page, '全部领取').tap()
  const carrier = page.getByRole('dialog', { name: '一键登录' })
  await carrier.getByRole('textbox').fill('13900000012')
  await carrier.getByRole('checkbox').check()
  await carrier.getByRole('button', { name: '本机号码一键登录' }).tap()
  await carrier.waitFor({ state: 'detached' })
  await button(page, '全部领取').tap()
  await page.getByRole('status').getByText('领取成功').waitFor()
  await onTop(page).getByRole('navigation').waitFor()

  await page.goto(`${app.url}/pagesC/my-coupon/index`)
  // The coupon is found by its name first, as the label of the button alone doesn't tell which one
  // it belongs to.
  await onTop(page).getByRole('article').filter({ hasText: '洁牙护齿券' }).getByRole('button', { name: '立即使用' }).tap()
  await onTop(page).getByText('洗牙、补牙、美白可用').waitFor()
  await onTop(page).getByRole('button').filter({ hasText: '就诊数' }).first().tap()
  await button(page, '立即购买').tap()
  // The order takes the best one, which is another coupon of the pack
  await onTop(page).getByText('已减¥60').waitFor()
  await button(page, '立即购买').tap()
  await titled(page, '支付订单')

  await page.goto(`${app.url}/pagesC/my-coupon/coupon-record`)
  // The order was placed but not paid, and the coupon already counts as used.
  await onTop(page).getByRole('article').filter({ hasText: '新客立减' }).getByText('已使用').waitFor()
})
