/*
 * Reloads pages in the middle of what somebody is doing and checks that nothing is lost or done
 * twice. Most of it goes through `reload`, which waits until the page is quiet, takes down its
 * text and fields with `seen`, and expects the same after loading again. The other tests reload by
 * hand, because there the page is meant to change, is kept from finishing, or has more to check
 * than its words.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, answer, button, member, onTop, picture, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/** What somebody sees, and what stands in the fields. Clocks go on. */
const seen = (page: Page) =>
  onTop(page)
    .locator('.scroller')
    .evaluate((page: HTMLElement) => [
      page.innerText.replace(/\d+\s*:\s*\d+\s*:\s*\d+/g, ''),
      ...[...page.querySelectorAll('input, textarea')].map((field) => (field as HTMLInputElement).value),
    ])

/** As phones do it to who comes back from another app. */
async function reload(page: Page) {
  // What was just tapped may still load
  await expect.poll(() => onTop(page).locator('.skeleton, .spinner, [aria-busy=true]').count()).toBe(0)
  // Taken only when nothing is loading, or a half-filled page would become the measure. Field
  // values are listed apart from the text because `innerText` leaves them out, and a countdown
  // such as 12:34:56 is cut, as it would differ each time.
  const before = await seen(page)
  await page.reload()
  // Polled, since a page fills up step by step after loading. A lost word never comes back, and
  // then the poll runs out.
  await expect.poll(() => seen(page)).toEqual(before)
}

it('a service is ordered once, however often its pages are reloaded', async () => {
  const page = await app.openAs(member, '/pagesC/life/shops-index?id=1')
  await onTop(page).getByRole('button', { name: '屏障舒缓护理' }).first().tap()
  await titled(page, '图文详情')
  await reload(page)
  await button(page, '立即购买').tap()
  await titled(page, '确认订单')
  // Must outlive the reload and reach the order: the same number is looked for in the order
  // details below.
  await onTop(page).getByPlaceholder('请输入手机号').fill('13900139000')
  await reload(page)
  await button(page, '去支付').tap()
  await titled(page, '支付订单')
  await reload(page)
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()
  await titled(page, '订单详情')
  await reload(page)
  await onTop(page).getByText('13900139000').waitFor()
  // Back from the order leads to the goods, past the confirmation and pay pages, where it could be
  // ordered again.
  await button(page, '返回').tap()
  await titled(page, '图文详情')
})

it('whoever leaves a payment that is being confirmed is led to the paid order after a reload', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=1')
  await button(page, '立即购买').tap()
  await titled(page, '确认订单')
  await button(page, '立即购买').tap()
  await titled(page, '支付订单')
  const unknown = '**/api/order_info'
  // Stays in force until `unroute`, so the outcome of the payment remains unknown across both
  // reloads.
  await page.route(unknown, (route) => route.abort())
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()
  await button(page, '正在确认支付结果').waitFor()
  await page.reload()
  await button(page, '正在确认支付结果').waitFor()
  await button(page, '返回').tap()
  await button(page, '立即购买').waitFor()
  await page.reload()
  await button(page, '立即购买').waitFor()
  // From here `order_info` is answered, and the goods page, though reloaded since, must still know
  // which order to lead to.
  await page.unroute(unknown)
  await titled(page, '订单详情')
})

it('two windows pay for the group buy that each of them shows', async () => {
  const first = await app.openAs(member, '/pagesA/goods-seckill/goods?id=403')
  // A page of the same context shares login and local storage with the first. Whatever is kept
  // there under one name for both would be overwritten.
  const second = await first.context().newPage()
  await second.goto(`${app.url}/pagesA/goods-seckill/goods?id=408`)

  // The second window goes last, so the newest records belong to 408 when the first one is
  // reloaded and has to pay for 403.
  for (const page of [first, second]) {
    await button(page, '发起拼团').tap()
    await onTop(page).getByLabel('姓名').fill('林晓禾')
    await onTop(page).getByLabel('手机号').fill('13800138001')
    await onTop(page).getByLabel('省份、城市').fill('福建厦门')
    await reload(page)
    await button(page, '发起拼团').tap()
    await button(page, '确认支付').waitFor()
  }
  await reload(first)
  // Listening starts before the tap, as the answer might otherwise be over before anybody waits
  // for it.
  const ordered = first.waitForResponse('**/marketing/orders')
  await button(first, '确认支付').tap()
  const order = await ordered
  // The word boundaries make 403 count only as a whole number, not as a part of a longer one.
  expect(order.request().postData()).toMatch(/\b403\b/)
  // Paid in the provider's own app, from which the phone comes back to a page that it has thrown away
  const { data } = (await order.json()) as { data: { pay_data: unknown } }
  const bill = { provider: 'wxpay', order_info: data.pay_data }
  // Sent from the test and not from the window, so the page gets no sign of the payment and must
  // learn of it after the reload.
  await fetch(`${app.url}/simulated/pay`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(bill) })
  await first.reload()
  await titled(first, '开团成功')
  await reload(first)
})

it('an editor begins with what was written before, and gives it back', async () => {
  const page = await app.openAs('13800138003', '/pagesC/product-admin/index?id=1')
  await button(page, '编辑').first().tap()
  const name = onTop(page).getByPlaceholder('请输入40字以内商品名称')
  // The old name arrives after the page does. Typing sooner could be overwritten by it.
  await expect.poll(() => name.inputValue()).not.toBe('')
  await name.fill('换季补水')
  await addPictures(page, button(page, '添加相册图片'))
  await reload(page)

  await onTop(page).getByRole('button', { name: '图文详情' }).tap()
  await reload(page)
  const first = onTop(page).getByLabel('第1段', { exact: true })
  const written = await first.inputValue()
  expect(written).not.toBe('')
  await first.fill(`${written}先预约。`)
  await reload(page)
  // Set up before saving and recognised by the new name, so it catches the request whichever tap
  // sends it.
  const sent = page.waitForRequest((request) => !!request.postData()?.includes('换季补水'))
  await button(page, '保存').tap()
  await titled(page, '编辑商品')
  await reload(page)
  await button(page, '提交').tap()
  // The text is compared as it stands inside JSON: a"b is sent as a\"b there. `slice` takes off
  // the outer quotes, because the text may be part of a longer string.
  expect((await sent).postData()).toContain(JSON.stringify(`${written}先预约。`).slice(1, -1))
})

it('a planned visit is changed, not planned twice', async () => {
  const page = await app.openAs('13800138002', '/pagesB/intent-client/return-condition?id=4')
  const plans = onTop(page).getByRole('article')
  await plans.first().waitFor()
  const before = await plans.count()
  await button(page, '修改回访计划').tap()
  await reload(page)
  await onTop(page).getByLabel('回访结果').fill('已经来过')
  await reload(page)
  await button(page, '修改回访计划').tap()
  await onTop(page).getByText('已经来过').waitFor()
  // The result was written into the existing plan. A second plan would make this one more than
  // before.
  expect(await plans.count()).toBe(before)
})

it('a list stands where it was left, by the same filter', async () => {
  const page = await app.openAs(member, '/pages/goods/list?category_id=4')
  await onTop(page).getByRole('button', { name: '默认排序' }).tap()
  await onTop(page).getByText('价格最低').tap()
  const area = onTop(page).locator('.scroller')
  // Scrolling stops at the end of the content, so the list must be long enough before 700 can be
  // reached.
  await expect.poll(() => area.evaluate((area) => area.scrollHeight)).toBeGreaterThan(1800)
  await area.evaluate((area) => area.scrollTo(0, 700))
  await expect.poll(() => area.evaluate(({ scrollTop }) => scrollTop)).toBe(700)
  await page.reload()
  // The list has to load enough entries again before it can stand at 700, hence the poll.
  await expect.poll(() => area.evaluate(({ scrollTop }) => scrollTop)).toBe(700)
  await onTop(page).getByRole('button', { name: '价格最低' }).waitFor()
})

it('a complaint about a message names its chat, and a picker stands as it was left', async () => {
  const page = await app.openAs(member, '/pages/notice/notice')
  await onTop(page).getByRole('tab', { name: '私信' }).tap()
  await onTop(page).getByRole('button', { name: '澜屿白' }).first().tap()
  await onTop(page).locator('.bubble[role=button]').first().tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定', exact: true }).tap()
  await titled(page, '私聊内容举报')
  await onTop(page).getByText('存在垃圾广告').tap()
  await reload(page)
  const sent = page.waitForRequest('**/csmsg/report')
  await button(page, '提交').tap()
  // Accepts "id":12 as well as "id":"12", but not an id that is null or blank.
  expect((await sent).postData()).toMatch(/"id":"?\d/)

  await page.goto(`${app.url}/pagesA/news-detail/select-relate`)
  await onTop(page).getByRole('tab', { name: '机构' }).tap()
  await onTop(page).getByRole('searchbox').fill('澜屿')
  await button(page, '搜索').tap()
  await onTop(page).getByText('澜屿白').first().waitFor()
  await reload(page)
})

it.each([
  { editor: 'create-dairy', add: /^添加图片/ },
  { editor: 'createArticle/create-two', add: '插入图片' },
])('whoever reloads $editor while a photo is on its way hears that it has to be picked again', async ({ editor, add }) => {
  const page = await app.openAs(member, `/pagesA/news-detail/${editor}`)
  // A handler that does nothing leaves the request hanging, so both uploads are still on their way
  // at the reload.
  await page.route('**/api/upload', () => {})
  await button(page, add).first().tap()
  // The wait and the tap start together, as the file chooser may open before the tap has returned.
  const [album] = await Promise.all([page.waitForEvent('filechooser'), answer(page, '从相册选择').tap()])
  await album.setFiles([picture, picture])
  await expect.poll(() => onTop(page).getByText('上传中').count()).toBe(2)
  await page.reload()
  await page.getByText('2张图片没有上传完').waitFor()
})

it('a form that a link has opened still has its words after a start without a network', async () => {
  const page = await app.open('/pagesB/set/person-mesg', { as: member, keepsApp: true })
  const signature = onTop(page).getByLabel('签名', { exact: true })
  // Until a service worker controls the page, a reload without a network would end at the
  // browser's own error page.
  await page.waitForFunction(() => !!navigator.serviceWorker.controller)
  await signature.fill('慢慢来')
  await page.context().setOffline(true)
  await page.reload()
  await onTop(page).getByText('无网络状态').waitFor()
  await page.context().setOffline(false)
  await titled(page, '修改个人资料')
  expect(await signature.inputValue()).toBe('慢慢来')
})

it('a list shows what was searched, not what is being typed, and a chosen shop stays chosen', async () => {
  const page = await app.openAs('13800138002', '/pagesB/intent-client/client-list')
  await onTop(page).getByRole('article').first().waitFor()
  await onTop(page).getByRole('searchbox').fill('没有这个人')
  // The words were typed but not searched. If the reload took them for the search, no client would
  // match and the wait below would fail.
  await page.reload()
  await onTop(page).getByRole('article').first().waitFor()
  expect(await onTop(page).getByRole('searchbox').inputValue()).toBe('没有这个人')

  await page.goto(`${app.url}/pagesC/settle-in/adopt`)
  // `nth` counts from 0, so this is the third shop. The first might be chosen by default and prove
  // nothing.
  const third = onTop(page).getByRole('radio').nth(2)
  await third.tap()
  await page.reload()
  await third.waitFor()
  expect(await third.getAttribute('aria-checked')).toBe('true')
})
