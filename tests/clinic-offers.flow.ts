/*
 * Tests two offers of a clinic through to their codes. In the first test two signed-in pages work
 * against the same server: the friend's invitation names the member and the group that the
 * opener's payment has started, and the opener's own list shows the group as complete after the
 * friend has paid. The second test begins as a guest, logs in halfway and signs up for an event.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, pay, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('opens a clinic’s group with one member’s payment and completes it with a friend’s, up to the code', async () => {
  const opener = await app.openAs(member, '/pagesB/hospital/group-list?id=1')
  await onTop(opener).getByText('射频紧肤全脸').tap()
  await button(opener, '发起拼团').tap()

  // For this order only, the parcel goes next door
  await button(opener, '更换').tap()
  const sheet = opener.getByRole('dialog')
  await sheet.getByRole('button', { name: '编辑' }).first().tap()
  await onTop(opener).getByLabel('详细地址').fill('隔壁 3 号')
  await button(opener, '保存').tap()
  await onTop(opener).getByText('隔壁 3 号').waitFor()
  // Waiting starts before the tap, without await, so that a request sent at once is not missed.
  // The promise is read after the payment.
  const ordered = opener.waitForRequest('**/company/group_order')
  await button(opener, '发起拼团').tap()
  await pay(opener)
  // The order still names receiver 1 but carries the changed address, and a group_id of 0 goes
  // with opening a group. toMatchObject lets the body hold further fields.
  expect((await ordered).postDataJSON()).toMatchObject({ id: 202, address: '隔壁 3 号', receiver_id: 1, group_id: 0 })
  await onTop(opener).getByText('还差1人成团').waitFor()
  await button(opener, '邀请好友参团').tap()
  await onTop(opener).getByRole('img', { name: '邀请好友的海报' }).waitFor()
  // The address book has to show the stored address still, because the change was for the order
  // alone.
  await opener.goto(`${app.url}/pagesB/set/address`)
  await onTop(opener).getByText('环岛路书香花园').waitFor()

  const friend = await app.openAs('13800138002', '/pagesB/hospital/groupPay/join?user_id=1&groupon_id=202')
  await button(friend, '立即参团').tap()
  await onTop(friend).getByText('发起的拼团').waitFor()
  await onTop(friend).getByLabel('姓名').fill('周青')
  await onTop(friend).getByLabel('手机号').fill('13800138002')
  // The region is still missing here. The form asks for it and must keep the name and the number,
  // which are not typed again.
  await button(friend, '立即参团').tap()
  await onTop(friend).getByText('请选择地区').waitFor()
  await onTop(friend).getByRole('button', { name: '选择地区' }).tap()
  await friend.getByRole('button', { name: '确认' }).tap()
  await onTop(friend).getByLabel('详细地址').fill('云帆路 9 号')
  await button(friend, '立即参团').tap()
  await pay(friend)
  await titled(friend, '参团成功')
  // Loaded anew, the same invitation offers 已成团 in place of 立即参团: the group was one member short,
  // and the friend has filled it.
  await friend.goto(`${app.url}/pagesB/hospital/groupPay/join?user_id=1&groupon_id=202`)
  await button(friend, '已成团').waitFor()

  await opener.goto(`${app.url}/pagesA/goods-seckill/my-group`)
  const mine = onTop(opener).getByRole('article').filter({ hasText: '射频紧肤全脸' })
  // The anchors accept a text of twelve digits and nothing else, so a number of thirteen would not
  // match. The length check also rules out blanks around the code, which the text match ignores.
  expect(await mine.getByText(/^\d{12}$/).textContent()).toHaveLength(12)
  await mine.getByRole('button', { name: /射频紧肤全脸/ }).tap()
  await titled(opener, '拼团成功')
})

it('signs a guest up for a clinic’s event after the login, with a code for the counter', async () => {
  const page = await app.open('/pagesB/hospital/activity-detail?id=2&hospitalId=1')
  await button(page, '立即报名').tap()
  await button(page, '账号密码登录').tap()
  await onTop(page).getByPlaceholder('请输入手机号码').fill(member)
  await onTop(page).getByPlaceholder('请输入密码').fill('lumivey2026')
  await button(page, '登录').tap()

  await titled(page, '光电项目说明会：医生答疑专场')
  // The login leads back to the event but does not sign anybody up, so the button is tapped a
  // second time.
  await button(page, '立即报名').tap()
  const sheet = page.getByRole('dialog')
  await sheet.getByText(member).waitFor()
  // The page below has a button of the same name, hence the search inside the sheet.
  await sheet.getByRole('button', { name: '立即报名' }).tap()
  await page.getByText('报名成功', { exact: true }).waitFor()

  await page.goto(`${app.url}/pagesB/appointment/appointment`)
  await button(page, '活动凭证').first().tap()
  await page.getByText('出示二维码快速验证订单').waitFor()
})
