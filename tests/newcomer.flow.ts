/*
 * Follows one new user through a single long scenario, from a friend's link to registration,
 * gifts, a chat, a purchase, a review, a diary and an exchange of points. register() returns the
 * newcomer's page, and the later steps go on with it; takeGifts() and exchange() hold two of the
 * longer parts. The order matters: the visit is redeemed before it is reviewed and tied to a
 * diary, and the gifts are collected before 180 points are spent. The friend's page stays open,
 * because their list must show the newcomer at the end.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, answer, button, buy, member, onTop, passGuide, redeem, row, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/**
 * Registration, login and delivery share this number; the login has to reach the account that the
 * registration made.
 */
const mobile = '13600136077'
const diary =
  '第一次做水光，去之前看了很多日记。医生先问了过敏史，又讲了一遍护理。进针比想的轻，第二天有一点红，第三天就可以正常上妆，第五天开始觉得脸不那么干了。'

async function register(friend: Page) {
  const page = await app.phone({ firstRun: true })
  // The link travels through the friend's clipboard, which a page can't read without these
  // permissions.
  await friend.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await answer(friend, '好的').tap()
  await button(friend, '立即邀请').tap()
  await answer(friend, '复制链接').tap()
  await friend.getByText('复制链接成功').waitFor()
  // The copied text holds more than the link, so the pattern starts at the scheme and stops before
  // the full-width comma.
  await page.goto(/https?:[^，]+/.exec(await friend.evaluate(() => navigator.clipboard.readText()))?.[0] ?? '')
  await onTop(page).getByPlaceholder('请输入您的手机号').fill(mobile)
  await button(page, '获取验证码').tap()
  // This label shows that a code was requested; smsCode() is asked for it only after that.
  await onTop(page).getByText('重新获取').waitFor()
  await onTop(page)
    .getByPlaceholder('请输入验证码')
    .fill(await app.smsCode(mobile))
  await button(page, '注册领取').tap()
  await titled(page, '注册成功！')
  return page
}

async function takeGifts(page: Page) {
  await page.goto(app.url)
  await passGuide(page)
  await answer(page, '去领取').tap()
  const carrier = page.getByRole('dialog', { name: '一键登录' })
  await carrier.getByRole('textbox').fill(mobile)
  await carrier.getByRole('checkbox').check()
  await carrier.getByRole('button', { name: '本机号码一键登录' }).tap()
  await titled(page, '任务中心')
  await onTop(page).getByRole('tab', { name: '成长任务' }).tap()
  // exact is needed, because '领取' is also part of '已领取', the label that the button gets
  // afterwards.
  await row(page, '新人注册奖励').getByRole('button', { name: '领取', exact: true }).tap()
  await row(page, '新人注册奖励').getByRole('button', { name: '已领取', exact: true }).waitFor()

  await page.goto(app.url)
  await answer(page, '去领取').tap()
  await button(page, '全部领取').tap()
  await page.getByRole('status').getByText('领取成功').waitFor()
  // The offer stays until it is closed
  await answer(page, '关闭').tap()
}

async function exchange(page: Page, goods: string) {
  await button(page, '去逛逛').tap()
  await onTop(page).getByRole('button', { name: goods }).tap()
  await button(page, '立即兑换').tap()
  await onTop(page).getByPlaceholder('请输入收货人姓名').fill('周青')
  await onTop(page).getByPlaceholder('请输入手机号码').fill(mobile)
  await onTop(page)
    .getByPlaceholder(/^详细地址/)
    .fill('云帆路 9 号')
  await onTop(page).getByRole('button', { name: '所在地区' }).tap()
  await answer(page, '确认').tap()
  // The picker must be gone first, or it could take the tap meant for the button beneath it.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await button(page, '确认兑换').tap()
  // The button on the page opens a question whose answer has the same name, so the order takes two
  // taps.
  await answer(page, '确认兑换').tap()
  await answer(page, '查看订单').tap()
  await onTop(page).getByText('云帆路 9 号').waitFor()
}

it('takes a newcomer from a friend’s invitation to a visit, its review and its rewards', { timeout: 240_000 }, async () => {
  const friend = await app.openAs(member, '/pagesA/task-center/invite-friends')
  const page = await register(friend)
  await takeGifts(page)

  await button(page, '搜出你想要的美').tap()
  await onTop(page).getByRole('searchbox').fill('水光')
  await button(page, '搜索').tap()
  await onTop(page).getByText('已售').first().waitFor()
  await onTop(page).getByText('水光注射 基础补水').first().tap()
  await titled(page, '商品详情')
  await button(page, '咨询').tap()
  await onTop(page).getByRole('textbox', { name: '消息' }).fill('第一次做，需要提前准备什么吗')
  await button(page, '发送').tap()
  await onTop(page).getByRole('log').locator('.own').getByText('已读').waitFor()
  await page.goBack()

  // buy() returns what redeem() needs to mark the visit as made. The review below and the order
  // labelled '已使用' in the diary form both depend on it.
  await redeem(app, await buy(page))

  await page.goto(`${app.url}/pages/order/order?state=3`)
  await button(page, '写评价').tap()
  await onTop(page).getByPlaceholder('说说你这次的变美体验吧').fill('进针很轻，第二天就能上班。')
  await button(page, '提交评价').tap()
  await titled(page, '评价成功')
  await button(page, '查看评价').tap()
  await onTop(page).getByText('进针很轻，第二天就能上班。').waitFor()

  await page.goto(`${app.url}/pagesA/news-detail/create-dairy`)
  await onTop(page).getByRole('textbox', { name: '日记' }).fill(diary)
  await button(page, /^关联订单/).tap()
  await onTop(page)
    .getByRole('button', { name: /已使用/ })
    .first()
    .tap()
  await addPictures(page, button(page, '添加图片'))
  await button(page, /请选择体验时间/).tap()
  await onTop(page).getByRole('button', { name: /^20/ }).tap()
  await addPictures(page, button(page, '添加凭证'))
  await button(page, '发布').tap()
  await answer(page, '公开').tap()
  await onTop(page).getByText('发布成功，待审核').waitFor()

  await page.goto(`${app.url}/pagesA/task-center/index`)
  await row(page, '防晒打卡').getByRole('button', { name: '领取奖励' }).tap()
  await row(page, '防晒打卡').getByRole('button', { name: '已完成' }).waitFor()
  await exchange(page, '硅胶面膜碗与刷')
  // The diary counts once somebody has read it
  await expect
    .poll(
      async () => {
        // Each try loads the list anew, about a second after the last one, for up to 40 seconds.
        await page.goto(`${app.url}/pagesA/income/index`)
        // allTextContents doesn't wait and gives an empty array while nothing is there, so a row
        // that is known to come is awaited first.
        await row(page, '兑换 硅胶面膜碗与刷').getByText('-180').waitFor()
        // Joined with line breaks, which the dot in the pattern below doesn't cross: the diary's
        // title and '+50' must stand in the same row.
        return (await onTop(page).locator('.row').allTextContents()).join('\n')
      },
      { timeout: 40_000, interval: 1000 },
    )
    .toMatch(/写变美日记.*\+50/)
  await row(page, '防晒打卡').getByText('+2').waitFor()
  await row(page, '新人礼包').getByText('+388').waitFor()

  await friend.goto(`${app.url}/pagesA/friend-list/friend-list`)
  await row(friend, '用***').waitFor()
})
