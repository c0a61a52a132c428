import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { member, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const counter = '13800138004'
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

it('redeems a voucher once', async () => {
  const page = await app.openAs(counter, '/pages/user/user')
  const scan = async (code: string) => {
    await button(page, '核销').tap()
    await page.getByLabel('码的内容').fill(code)
    await button(page, '确定').tap()
  }
  await scan('6001%')
  await page.getByText('三人同行 光子嫩肤单次').waitFor()
  // It is redeemed, and nobody hears of it: the customer must not be sent away
  await page.route('**/api/company/order_verify', async (route) => {
    await route.fetch()
    await page.route('**/api/company/order_verify_detail?*', (next) => next.abort(), { times: 1 })
    await route.abort()
  })
  await button(page, '确认验证').tap()
  await page.getByText('没有收到结果，请重新扫码确认').waitFor()
  await page.reload()
  await scan('6001%')
  await page.getByText('验证成功').waitFor()
  await scan('6001%')
  await page.getByText('该订单已核销').waitFor()
})

it('shows a new name everywhere, also to those who do not wait for the page to close', async () => {
  const page = await app.openAs(member, '/pages/user/user')
  await page.getByRole('heading', { name: '小满不加班' }).waitFor()
  await page.locator('header').getByRole('button').first().tap()
  await button(page, '个人资料').tap()
  await page.getByLabel('昵称', { exact: true }).fill('小满在路上')
  await button(page, '保存').tap()
  await page.getByText('保存成功').waitFor()
  await page.goBack()
  await page.getByRole('heading', { name: '设置' }).waitFor()
  await page.goBack()
  await page.getByRole('heading', { name: '小满在路上' }).waitFor()
})

it('keeps what was typed when it could not be saved, and asks before it is lost', async () => {
  const page = await app.openAs(member, '/pagesB/set/set')
  await button(page, '个人资料').tap()
  const name = page.getByLabel('昵称', { exact: true })
  await name.fill('没有存上')
  await page.route('**/userinfo/set*', async (route) => {
    await page.evaluate(() => history.back())
    await route.abort()
  })
  await button(page, '保存').tap()
  await page.getByText('网络异常，请稍后再试').waitFor()
  expect(await page.getByRole('dialog').count()).toBe(0)
  expect(await name.inputValue()).toBe('没有存上')

  await page.goBack()
  await page.getByText('本次修改还未保存，确定要退出吗?').waitFor()
  await button(page, '确定').tap()
  await page.getByRole('heading', { name: '设置' }).waitFor()
})

it('takes a new default address to the head of the list', async () => {
  const page = await app.openAs(member, '/pagesB/set/address')
  await button(page, '+添加收货地址').tap()
  await button(page, '保存').tap()
  await page.getByRole('alert').getByText('请填写姓名').waitFor()
  await page.getByLabel('收货人', { exact: true }).fill('陈屿')
  await page.getByLabel('手机号码', { exact: true }).fill('13911112222')
  await page.getByRole('button', { name: '选择地区' }).tap()
  await button(page, '确认').tap()
  await page.getByLabel('详细地址', { exact: true }).fill('上三路 1 号 "A&B" 100%')
  await page.getByRole('switch').tap()
  await button(page, '保存').tap()

  const first = page.locator('article').first()
  await first.getByText('陈屿').waitFor()
  expect(await first.innerText()).toContain('福建省/福州市/仓山区\u00a0\u00a0上三路 1 号 "A&B" 100%')
  expect(await page.getByRole('radio', { checked: true }).count()).toBe(1)
})

it.each([
  ['/pagesA/public/hide_agree', 'Lumivey 隐私声明'],
  ['/pagesB/set/logout-info', 'Lumivey 账号注销须知'],
])('%s shows its page of the web site', async (path, title) => {
  const page = await app.open(path)
  await page.frameLocator('iframe').getByRole('heading', { name: title }).waitFor()
})
