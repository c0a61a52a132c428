/*
 * Plays group buying and flash sales through the built app, with a fresh phone for each customer
 * and one server that the tests share. What is paid stays on that server, so the tests that pay
 * each use goods of their own. The helper order() stops at the provider's screen and pay()
 * finishes from there, which lets a test choose in what sequence several customers' payments
 * arrive. Where time has to run out, the server's replies are rewritten on their way to the page.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
// If startApp failed, app was never set and there is nothing to close.
afterAll(() => app?.close())

const folder = '/pagesA/goods-seckill'
const detail = `${folder}/goods?id=403`

/** From the goods to the provider's own screen. */
async function order(page: Page, action: string) {
  await button(page, action).tap()
  await onTop(page).getByLabel('姓名').fill('林晓禾')
  await onTop(page).getByLabel('手机号').fill('13800138001')
  await onTop(page).getByLabel('省份、城市').fill('福建厦门')
  // The form's button bears the same words as the one that led to it; button() looks only at the
  // page on top, so this tap sends the form.
  await button(page, action).tap()
  await button(page, '确认支付').tap()
  // Waits without tapping: the order stays unpaid until the caller pays or cancels.
  await page.getByRole('button', { name: '支付成功' }).waitFor()
}
/**
 * Shorter than the pay of the browser helpers, because order() has already tapped 确认支付.
 */
const pay = (page: Page) => page.getByRole('button', { name: '支付成功' }).tap()

it('hands the goods over to the order form, and asks again when the time is up', async () => {
  const page = await app.openAs(member, '/')
  let asked = 0
  await page.route('**/groupons/detail*', async (route) => {
    const response = await route.fetch()
    const reply = (await response.json()) as { data: object }
    // asked++ yields 0 for the first request, which gets a short time to run; every later one gets
    // the ended state.
    const change = asked++ ? { status: 0, btn_show: '已结束' } : { expire_time: 4 }
    await route.fulfill({ json: { ...reply, data: { ...reply.data, ...change } } })
  })
  // The rule has to stand before the goods load, or their first request would pass unchanged.
  await page.goto(app.url + detail)
  await onTop(page).getByRole('button', { name: '发起拼团' }).tap()
  await onTop(page).getByRole('heading', { name: '发起拼团' }).waitFor()
  await onTop(page).getByText('四人团 水光注射').waitFor()

  await onTop(page).getByRole('button', { name: '返回' }).tap()
  await onTop(page).getByRole('button', { name: '已结束' }).waitFor()
  // One request on opening and one when the time was up. A form that fetched the goods for itself
  // would raise the count.
  expect(asked).toBe(2)
})

it('draws a poster that friends can open, also when the first request is lost', async () => {
  const page = await app.open()
  // Only the first request is lost, so the poster below can come only from a further one.
  await page.route('**/marketings/share_img*', (route) => route.abort(), { times: 1 })
  await page.goto(app.url + detail)
  await onTop(page).getByRole('button', { name: '让ta买' }).tap()
  const poster = onTop(page).getByRole('img', { name: '邀请好友的海报' })
  await poster.waitFor()
  // decode() rejects for a broken picture, and naturalWidth is the picture's own width, whatever
  // size it is shown at.
  expect(await poster.evaluate((image: HTMLImageElement) => image.decode().then(() => image.naturalWidth))).toBe(750)
  await onTop(page).getByRole('button', { name: '关闭' }).tap()
  await onTop(page).getByText('已拼').waitFor()
})

it('opens a group with one member’s payment and completes it with another’s', async () => {
  const opener = await app.openAs(member, `${folder}/group-list`)
  // The finger goes to what looks like a button; the whole card takes the tap
  await onTop(opener).getByRole('article').filter({ hasText: '夜场光子两人团' }).getByText('发起拼团').tap({ force: true })
  await order(opener, '发起拼团')
  await pay(opener)
  await titled(opener, '开团成功')
  await onTop(opener).getByText('还差1人成团').waitFor()

  // The link leads into the opener's group of two, so this one payment fills the place still
  // missing.
  const friend = await app.openAs('13800138002', `${folder}/join-group?id=408&user_id=1`)
  await order(friend, '立即参团')
  await pay(friend)
  await titled(friend, '拼团成功')

  await opener.goto(`${app.url}${folder}/my-group`)
  const mine = onTop(opener).getByRole('article').filter({ hasText: '夜场光子两人团' })
  await mine.getByText('拼团成功').waitFor()
  // count() does not wait, so it relies on the line above having seen the card drawn.
  expect(await mine.getByText(/^\d{12}$/).count()).toBe(1)
  await mine.getByRole('button', { name: '夜场光子两人团' }).tap()
  await titled(opener, '拼团成功')
})

it('tells the member of a group that its time is over, and lets a sale begin, while they look', async () => {
  const page = await app.openAs(member, '/')
  /** What the server says first, and what it says a little later. */
  const turn = (path: string, first: object, then: object) => {
    // Each call of turn has its own count, so the two rules below do not disturb each other.
    let asked = 0
    return page.route(path, async (route) => {
      const response = await route.fetch()
      const reply = (await response.json()) as { data: object }
      // The spread is shallow: a given seckillInfo replaces the server's whole object, which is
      // why end_time is repeated in both replies.
      await route.fulfill({ json: { ...reply, data: { ...reply.data, ...(asked++ ? then : first) } } })
    })
  }
  await turn('**/groupons/situation', { groupon_end_time: 3 }, { groupon_status: 0, groupon_end_time: 0 })
  await page.goto(`${app.url}${folder}/my-group`)
  await onTop(page).getByRole('button', { name: '慢洗牙三人团' }).tap()
  await titled(page, '开团成功')
  // Nothing is tapped or reloaded in between: the page has to ask again by itself.
  await button(page, '重新开团').waitFor()

  await turn(
    '**/seckills/goods/351*',
    { seckillInfo: { start_time: 3, end_time: 60 } },
    { seckillInfo: { start_time: 0, end_time: 60 }, can_buy: 1, btn_text: '立即抢购' },
  )
  await page.goto(`${app.url}${folder}/seckill-goods?id=351`)
  await button(page, '即将开始').waitFor()
  await button(page, '立即抢购').waitFor()
})

it('gives the money back to whoever pays for flash-sale goods after the last piece is gone', async () => {
  const goods = `${folder}/seckill-goods?id=311`
  const [fast, slow] = await Promise.all([app.openAs(member, goods), app.openAs('13800138002', goods)])
  // The slow one orders first but pays last, which shows that the payment and not the order takes
  // the last piece.
  await order(slow, '立即抢购')
  await order(fast, '立即抢购')
  await pay(fast)
  await titled(fast, '秒杀成功')
  await fast.goto(`${app.url}${folder}/my-seckill`)
  await onTop(fast).getByRole('article').getByRole('button').first().tap()
  await titled(fast, '秒杀成功')

  await pay(slow)
  await slow.getByRole('status').getByText('手慢了，商品已抢光，款项将原路退回').waitFor()
  await button(slow, '已抢光').waitFor()
  await slow.goto(`${app.url}${folder}/my-seckill`)
  // An order whose money goes back is not listed among the customer's own.
  await onTop(slow).getByText('暂无数据').waitFor()
})

it('forms a group of three: one pays late, and whoever comes after that gets the money back', async () => {
  const opener = await app.openAs(member, `${folder}/goods?id=410`)
  await order(opener, '发起拼团')
  await pay(opener)
  await onTop(opener).getByText('还差2人成团').waitFor()

  // Each invitation leads to the same group
  const invitation = `${folder}/join-group?id=410&user_id=1`
  const [late, never, third] = await Promise.all(['13800138002', '13800138003', '13800138004'].map((mobile) => app.openAs(mobile, invitation)))
  // Both reach the provider's screen while only the opener has paid: an order alone takes no place
  // in the group.
  await order(never!, '立即参团')
  await order(late!, '立即参团')
  await late!.getByRole('button', { name: '取消支付' }).tap()
  await late!.getByRole('status').getByText('支付失败').waitFor()

  await order(third!, '立即参团')
  await pay(third!)
  await onTop(third!).getByText('还差1人成团').waitFor()
  // The cancelled order can still be paid from the same page. Opener, third and late now make
  // three.
  await button(late!, '确认支付').tap()
  await pay(late!)
  await titled(late!, '拼团成功')

  // A fourth payment for a group of three, on an order made while there was still room.
  await pay(never!)
  await never!.getByRole('status').getByText(/退回/).waitFor()
  await never!.goto(`${app.url}${folder}/my-group`)
  await onTop(never!).getByText('暂无数据').waitFor()
  await opener.goto(`${app.url}${folder}/my-group`)
  await onTop(opener).getByRole('article').filter({ hasText: '皮秒净肤三人团' }).getByText('拼团成功').waitFor()
})
