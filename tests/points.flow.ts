/*
 * Earns Dewbit with a sign-in and a task, spends them in the mall, and checks that an invitation
 * makes two accounts friends. In the first test two requests reach the server while their answers
 * are thrown away, so the app has to learn the outcome in another way. The income list then shows
 * what was really booked. Both tests sign in as the same member on one shared app, and the second
 * adds a guest on a fresh phone.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { answer, button, member, onTop, row, startApp, tells, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('earns Dewbit with a sign-in and a task, and spends them in the mall', async () => {
  const page = await app.openAs(member, '/pagesA/task-center/index')
  await button(page, '签到').tap()
  await page.getByRole('heading', { name: '签到成功' }).tap()
  await row(page, '每日签到').getByRole('button', { name: '已签到' }).waitFor()
  // The task must start out unfinished, so that the reward offered later comes from the item saved
  // in between.
  await expect.poll(() => row(page, '收藏一件商品').getByRole('button').last().textContent()).toBe('未完成')

  await page.goto(`${app.url}/pages/goods/goods?id=5`)
  await button(page, '收藏').tap()
  await button(page, '已收藏').waitFor()
  await page.goto(`${app.url}/pagesA/task-center/index`)
  // The answer gets lost: what was collected is told all the same
  await page.route('**/api/v1/daily-tasks/receive', async (route) => void (await route.fetch(), await route.abort()), { times: 1 })
  await row(page, '收藏一件商品').getByRole('button', { name: '领取奖励' }).tap()
  await tells(page, '领取成功')
  await row(page, '收藏一件商品').getByRole('button', { name: '已完成' }).waitFor()

  await button(page, '去逛逛').tap()
  await titled(page, 'Dewbit商城')
  await onTop(page).getByRole('button', { name: '硅胶面膜碗与刷' }).tap()
  await titled(page, '商品详情')
  await button(page, '立即兑换').tap()
  await titled(page, '填写兑换信息')
  await onTop(page).getByPlaceholder('请输入收货人姓名').fill('林小满')
  await onTop(page).getByPlaceholder('请输入手机号码').fill(member)
  // Quotes, a percent sign and a plus are easily spoilt by wrong escaping or encoding. The same
  // string is looked for in the finished order.
  await onTop(page)
    .getByPlaceholder(/^详细地址/)
    .fill('湖滨南路 88 号 "A" 座 50%+')
  await onTop(page).getByRole('button', { name: '所在地区' }).tap()
  await answer(page, '确认').tap()
  // The picker's sheet has to be gone before the button on the page can be tapped.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The picker's styles come with it, and leave those of the app alone
  expect(await button(page, '确认兑换').evaluate((element) => getComputedStyle(element).color)).toBe('rgb(255, 255, 255)')

  // The server did it, but nobody heard
  await page.route('**/api/mall/setorder', async (route) => void (await route.fetch(), await route.abort()), { times: 1 })
  await button(page, '确认兑换').tap()
  // The first tap opens a question, and its answer has the same name as the button.
  await answer(page, '确认兑换').tap()
  await answer(page, '查看订单').tap()
  await titled(page, '兑换详情')
  await onTop(page).getByText('湖滨南路 88 号 "A" 座 50%+').waitFor()
  // Past the form that was sent
  await page.goBack()
  await titled(page, 'Dewbit商城')

  await page.goto(`${app.url}/pagesA/income/index`)
  // The three bookings come to 5 + 2 - 180 = -173, which the member's balance from before has to
  // cover.
  await row(page, '兑换 硅胶面膜碗与刷').getByText('-180').waitFor()
  await row(page, '每日任务 收藏一件商品').getByText('+2').waitFor()
  await row(page, '每日签到').getByText('+5').waitFor()
})

it('makes somebody who registers by an invitation the inviter’s friend', async () => {
  const page = await app.openAs(member, '/pagesA/task-center/invite-friends')
  await answer(page, '好的').tap()
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await button(page, '立即邀请').tap()
  await answer(page, '复制链接').tap()
  await page.getByText('复制链接成功').waitFor()
  // The clipboard holds a message around the link, so the pattern takes the part from the scheme
  // up to the full-width comma.
  const link = /https?:[^，]+/.exec(await page.evaluate(() => navigator.clipboard.readText()))?.[0] ?? ''

  const mobile = '13600136018'
  const guest = await app.phone({ firstRun: true })
  await guest.goto(link)
  await onTop(guest).getByText('小满不加班').waitFor()
  const number = onTop(guest).getByPlaceholder('请输入您的手机号')
  // The member's own number is turned down as already registered. The next fill replaces it, which
  // shows that the form can still be used after the refusal.
  await number.fill(member)
  await button(guest, '获取验证码').tap()
  await guest.getByText('该手机号已经注册').waitFor()
  await number.fill(mobile)
  await button(guest, '获取验证码').tap()
  await onTop(guest).getByText('重新获取').waitFor()
  await onTop(guest)
    .getByPlaceholder('请输入验证码')
    .fill(await app.smsCode(mobile))
  await button(guest, '注册领取').tap()
  await titled(guest, '注册成功！')

  await page.goto(`${app.url}/pagesA/friend-list/friend-list`)
  await row(page, '用***').waitFor()
  await onTop(page).getByRole('tab', { name: '在途收益' }).tap()
  // Right after the registration the 50 Dewbit for this friend are listed as still on their way.
  await row(page, '用***').getByText('在途50Dewbit').waitFor()
})
