/*
 * Tests what a customer arranges with doctors and clinics: finding and following a doctor, booking
 * a visit under another name, and asking for a face consultation. One test logs in on its way, one
 * starts signed in and one stays a guest. Two of them need a code sent by SMS, which they fetch
 * with app.smsCode after the page has shown that it was sent.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/** Has booked nothing and follows nobody that these tests use. */
const visitor = '13800138002'

it('finds a doctor by rank, who is followed and asked', async () => {
  const page = await app.open('/pagesB/doctor/doctor-list')
  const place = { code: 350200, name: '厦门市', latitude: 24.4798, longitude: 118.0894 }
  // The page has already loaded without this place; the reload that follows lets it start with the
  // place stored.
  await page.evaluate((stored) => localStorage.setItem('currentLocation', JSON.stringify(stored)), place)
  await page.reload()

  // A guest who asks logs in first, and is back in the directory
  await button(page, '在线咨询').first().tap()
  await page.getByRole('dialog', { name: '一键登录' }).getByRole('button', { name: '手机号' }).tap()
  await button(page, '账号密码登录').tap()
  await onTop(page).getByPlaceholder('请输入手机号码').fill(visitor)
  await onTop(page).getByPlaceholder('请输入密码').fill('lumivey2026')
  await button(page, '登录').tap()
  await page.getByRole('tab', { name: '服务最多' }).tap()
  // The card is found by its rank. exact keeps 01 from matching longer texts that contain it, such
  // as 2019 or a phone number.
  const first = onTop(page)
    .locator('.card')
    .filter({ has: page.getByText('01', { exact: true }) })
  const name = (await first.locator('b.one-line').first().textContent()) ?? ''
  await first.locator('b.one-line').first().tap()

  await onTop(page).getByText('就诊门店').waitFor()
  // The name read from the directory is compared with the doctor's page, so the test depends on no
  // particular doctor being first.
  expect(await onTop(page).locator('.card b').first().textContent()).toBe(name)
  await button(page, '关注').tap()
  await button(page, '已关注').waitFor()
  await button(page, '在线咨询').tap()
  await onTop(page).getByRole('textbox', { name: '消息' }).waitFor()

  // Among those whom one follows, and back to them
  await page.goto(`${app.url}/pagesB/focus-list/focus-list?flag=1`)
  await onTop(page).getByText(name).first().tap()
  await onTop(page).getByText('服务项目').waitFor()
  // Unfollowing happens on the doctor's page while the list lies behind it. On the way back the
  // list has to stand on the same tab and have dropped the name.
  await button(page, '已关注').tap()
  await button(page, '关注').waitFor()
  await page.getByRole('button', { name: '返回' }).last().tap()
  await onTop(page).getByRole('tab', { name: '医生', selected: true }).waitFor()
  await onTop(page).getByText(name).waitFor({ state: 'detached' })
})

it('books a visit in another name with a code, and lists it', async () => {
  const page = await app.openAs(visitor, '/pagesB/hospital/index?id=1')
  const sheet = page.getByRole('dialog', { name: '预约到店' })
  await button(page, '预约').tap()
  await sheet.getByText(visitor).waitFor()
  await sheet.getByRole('button', { name: '修改' }).tap()
  // This number differs from the one in the consultation test, so the code asked for here cannot
  // be mistaken for that one.
  const mobile = '13900000021'
  await sheet.getByPlaceholder('请输入姓名').fill('林妈妈')
  await sheet.getByPlaceholder('请输入手机号').fill(mobile)
  await sheet.getByRole('button', { name: '发送验证码' }).tap()
  // The opening bracket appears when the countdown starts; leaving out the seconds keeps the match
  // valid while they run.
  await sheet.getByText('发送验证码（').waitFor()

  // Closed and opened again, it begins with the member, also on a phone that has thrown the page away meanwhile, and nothing is lost
  await sheet.getByRole('button', { name: '关闭' }).tap()
  await sheet.waitFor({ state: 'detached' })
  await page.reload()
  await button(page, '预约').tap()
  // The draft is not shown straight away: only 修改 leads from the member's details back to the
  // other person's.
  await sheet.getByRole('button', { name: '修改' }).tap()
  // Neither is it when the phone has thrown the page away while somebody read the SMS: the sheet stands open
  await page.reload()
  // The sheet is used without tapping 预约 again, and name and number are not typed again. Only the
  // code is new.
  await sheet.getByPlaceholder('请输入验证码').fill(await app.smsCode(mobile))
  await sheet.getByRole('button', { name: '立即预约' }).tap()
  await page.getByText('预约成功', { exact: true }).waitFor()

  await page.goto(`${app.url}/pagesB/appointment/appointment`)
  const booking = onTop(page).locator('.card').filter({ hasText: '林妈妈' })
  // [^]* runs over any characters, line breaks included, so the pattern checks the clinic, the
  // number and the state in this order within the card.
  expect(await booking.textContent()).toMatch(new RegExp(`厦门澜屿白医疗美容门诊部[^]*${mobile}[^]*已预约`))
})

it('takes a guest’s face consultation, with a project from the catalogue', async () => {
  const page = await app.open('/pagesB/free-face/index')
  await button(page, '眼部整形').tap()
  await button(page, '其他项目').tap()
  await button(page, '皮秒激光').tap()
  await button(page, '确定').tap()
  // The ready-made project and the one from the catalogue end up in one selection, in the order in
  // which they were chosen.
  await onTop(page).getByText('已选择：眼部整形、皮秒激光').waitFor()

  await button(page, '请选择城市').tap()
  await page.getByRole('button', { name: '确认' }).tap()
  const mobile = '13900000022'
  await onTop(page).getByLabel('手机号码').fill(mobile)
  await button(page, '发送验证码').tap()
  await onTop(page).getByText('重新获取(').waitFor()
  await onTop(page)
    .getByLabel('验证码')
    .fill(await app.smsCode(mobile))

  await button(page, '添加图片').tap()
  // The wait for the file chooser has to begin before the tap that opens it, so both start
  // together.
  const [album] = await Promise.all([page.waitForEvent('filechooser'), page.getByRole('dialog').getByRole('button', { name: '从相册选择' }).tap()])
  const buffer = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64')
  // The picture is handed over from memory, so the test needs no file on disk.
  await album.setFiles({ name: 'face.png', mimeType: 'image/png', buffer })
  await page.getByText('上传完成').waitFor()

  // Without the agreement ticked, the form refuses but has to keep everything else: after the
  // tick, the same button succeeds with nothing filled in again.
  await button(page, '立即咨询').tap()
  await onTop(page).getByText('请同意用户协议').waitFor()
  await onTop(page).getByRole('checkbox').tap()
  await button(page, '立即咨询').tap()
  await page.getByRole('dialog').getByText('提交成功').waitFor()
})
