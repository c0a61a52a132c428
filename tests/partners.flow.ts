/*
 * Walks through what partners and shop owners do with money and clients: joining, binding and
 * changing a card, setting a payment password, withdrawing, and earning from a client's visit. The
 * tests share one app instance and sign in with the account that fits the role. The withdrawal
 * scenario runs once for each row of a table, which gives the account, its start page, the labels
 * to tap and the request to break. Its steps build on each other, as a card and then a password
 * are needed before money goes out.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, buy, member, onTop, redeem, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('makes a member a partner, who hands on their card once the profile is reviewed', async () => {
  const page = await app.openAs(member, '/pagesB/partner/join?code=HEZI88')
  await page.getByRole('dialog').getByRole('button', { name: '提交邀请码' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定绑定' }).tap()
  await onTop(page).getByPlaceholder('请输入您的真实姓名').fill('林小满')
  await onTop(page).getByPlaceholder('请输入您的微信号').fill('xiaoman')
  await onTop(page).getByPlaceholder('请输入您的年龄').fill('32')
  await onTop(page).getByPlaceholder('请输入您的职业').fill('设计师')
  await button(page, '获得专属标识').tap()
  await onTop(page).getByText('审核中').waitFor()
  // The review takes a while, so the test waits, then loads the partner's page. The button for the
  // card is expected there once the profile has passed.
  await page.waitForTimeout(8500)
  await page.goto(`${app.url}/pagesB/partner/index`)
  await button(page, '生成邀请名片').tap()
  await page.getByAltText('邀请你成为城市合伙人').waitFor()
})

// change and records are labels tapped one after another: the shop owner goes through '更多' first,
// while the partner needs one tap. sends matches the address of the withdrawal request.
it.each([
  { who: 'partner', mobile: '13800138002', home: '/pagesB/partner/index', change: ['修改绑定信息'], records: ['提现记录'], sends: '**/api/withdraw' },
  {
    who: 'shop owner',
    mobile: '13800138003',
    home: '/pagesC/finace-admin/index?id=1',
    change: ['更多', '修改绑定银行卡'],
    records: ['更多', '查看提现记录'],
    sends: '**/api/lifebeauty/setwithdraw',
  },
])('binds a card, sets a payment password and takes money out, as a $who', async ({ mobile, home, change, records, sends }) => {
  const page = await app.openAs(mobile, home)
  const type = async (digits: string) => {
    // The digits are tapped one by one on the keys on screen. exact keeps '1' from matching longer
    // names that contain it.
    for (const digit of digits) await page.getByRole('button', { name: digit, exact: true }).last().tap()
  }
  // Serves the binding of a card and the setting of the password alike. The label for sending
  // again shows that a code was requested, and only then is it looked up.
  const fillCode = async () => {
    await button(page, '获取验证码').tap()
    await onTop(page).getByText('重新获取').waitFor()
    await onTop(page)
      .getByPlaceholder('请输入验证码')
      .fill(await app.smsCode(mobile))
    await button(page, '下一步').tap()
  }

  await button(page, '绑定银行卡').tap()
  await onTop(page).getByPlaceholder('请准确输入姓名').fill('林禾')
  await onTop(page).getByPlaceholder('请准确输入身份证号码').fill('35020319900101002X')
  await onTop(page).getByPlaceholder('请准确输入您的银行卡号').fill('6222020000000006621')
  await onTop(page).getByPlaceholder('请准确输入您的开户银行').fill('鹭岛银行')
  await button(page, '确认绑定').tap()
  await fillCode()

  // Another card: the phone loads the app anew while the code is read, and can't have kept its number
  await button(page, '提现').waitFor()
  for (const step of change) await page.getByText(step, { exact: true }).last().tap()
  const number = onTop(page).getByPlaceholder('请准确输入您的银行卡号')
  await number.fill('6217000000000008888')
  await onTop(page).getByPlaceholder('请准确输入您的开户银行').fill('沙洲银行')
  await button(page, '确认绑定').tap()
  await button(page, '获取验证码').waitFor()
  await page.reload()
  await button(page, '确认绑定').tap()
  await onTop(page).getByText('请输入正确的银行卡号').waitFor()
  // The bank's name outlives the reload. The card number doesn't, as the message just before has
  // shown, and has to be typed again.
  expect(await onTop(page).getByPlaceholder('请准确输入您的开户银行').inputValue()).toBe('沙洲银行')
  await number.fill('6217000000000008888')
  await button(page, '确认绑定').tap()
  await fillCode()

  await button(page, '提现').tap()
  await onTop(page).getByPlaceholder('1.00起提').fill('100')
  await button(page, '确认提现').tap()
  // No password exists yet, so the first attempt to withdraw leads to setting one. The amount of
  // 100 must survive that detour.
  await page.getByRole('button', { name: '前往设置' }).tap()
  await onTop(page).getByPlaceholder('请输入上方完整银行卡号').fill('6217000000000008888')
  await fillCode()
  await onTop(page).getByText('请设置6位数字交易密码').waitFor()
  await type('246810')
  await button(page, '下一步').tap()
  // The repeated entry has a button of its own. Waiting for it keeps the second round of digits
  // from landing in the first entry.
  await button(page, '确定').waitFor()
  await type('246810')
  await button(page, '确定').tap()

  // The amount is still there
  await onTop(page).getByText('转出到').waitFor()
  expect(await onTop(page).getByLabel('提现金额').inputValue()).toBe('100')
  await button(page, '确认提现').tap()
  await page.getByRole('dialog').getByText('请输入交易密码').waitFor()
  // A wrong password comes first: it must be turned down without ending the withdrawal, and the
  // sheet has to ask again.
  await type('111111')
  await page.getByRole('button', { name: '重新输入' }).tap()
  await page.getByRole('dialog').getByText('请输入交易密码').waitFor()
  // The money is on its way, but nobody hears of it: the balance tells
  await page.route(sends, async (route) => void (await route.fetch(), await route.abort()), { times: 1 })
  await type('246810')
  // 8888 are the last four digits of the second card. The first one ended in 6621, so this also
  // shows that the change took effect.
  await onTop(page).getByText('尾号8888').waitFor()
  await button(page, '完成').tap()
  for (const step of records) await page.getByText(step, { exact: true }).last().tap()
  // waitFor fails when several elements match, so a withdrawal listed twice would be noticed here.
  await onTop(page).getByText('提现100元').waitFor()
})

it('pays a partner for the visit of a client from the book', async () => {
  const partner = await app.openAs('13800138002', '/pagesB/intent-client/add-client')
  await onTop(partner).getByPlaceholder('请输入客户的姓名').fill('温青')
  // The buyer below signs in with this same number, which ties their order to the entry in the
  // partner's book.
  await onTop(partner).getByPlaceholder('请输入客户的联系方式/手机号码').first().fill('13800138020')
  await onTop(partner).getByPlaceholder('请输入客户的微信号').fill('wenqing')
  await onTop(partner).getByRole('button', { name: '信息来源' }).tap()
  await partner.getByRole('dialog').getByText('微信', { exact: true }).tap()
  await button(partner, '录入信息').tap()
  await partner.getByRole('heading', { name: '录入信息' }).waitFor({ state: 'detached' })

  // Read from the inside out: the client signs in, buys, and the visit is redeemed. The partner is
  // told of it after that last step, and the commission is then still listed as '待结算'.
  await redeem(app, await buy(await app.openAs('13800138020', '/pages/goods/goods?id=3')))

  await partner.goto(`${app.url}/pages/notice/notice`)
  await onTop(partner).getByText('你的客户 温青 已到院核销').tap()
  await titled(partner, '查看佣金明细')
  await onTop(partner)
    .getByRole('button', { name: /待结算/ })
    .first()
    .tap()
  await onTop(partner).getByText('成交客户').waitFor()
  await onTop(partner).getByText('温青').waitFor()
})
