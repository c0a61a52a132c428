import { afterAll, beforeAll, expect, it } from 'vitest'
import { answer, button, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('shows customers a shop’s new hours and services once the platform has looked at them', async () => {
  const page = await app.openAs('13800138003', '/pagesC/store-information/index')
  await button(page, '修改信息').tap()
  await button(page, '提交审核').tap()
  await page.getByText('您还未修改内容').waitFor()

  // All that is missing is told at once
  const missing = { 商品名称: '拾光有屿', 店铺电话: '0592-1234567' }
  for (const name of Object.keys(missing)) await onTop(page).getByRole('textbox', { name }).fill('')
  await button(page, '提交审核').tap()
  for (const name of Object.keys(missing)) await onTop(page).getByText(`${name}未填写`).waitFor()
  for (const [name, text] of Object.entries(missing)) await onTop(page).getByRole('textbox', { name }).fill(text)

  await onTop(page).getByRole('button', { name: '营业时间' }).tap()
  await button(page, '周日').tap()
  await onTop(page).getByRole('button', { name: '营业时间段' }).tap()
  const wheel = page.getByRole('dialog').locator('.van-picker-column')
  // It opens at the hours of the row
  await wheel.nth(0).getByText('11', { exact: true }).tap()
  await wheel.nth(4).getByText('20', { exact: true }).tap()
  await answer(page, '确认').tap()
  await onTop(page).getByText('11:30 - 20:00').waitFor()
  await button(page, '确定').tap()
  await onTop(page).getByText('周一,周二,周三,周四,周五,周六11:30 - 20:00').waitFor()

  await onTop(page).getByRole('button', { name: '特色服务' }).tap()
  await button(page, '宠物友好').tap()
  await button(page, '确定').tap()
  await onTop(page).getByText('女士专区,宠物友好').waitFor()
  await onTop(page).getByText('周六11:30 - 20:00').waitFor()

  // The change is filed, and only the answer gets lost
  await page.route('**/api/lifebeauty/join', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  await button(page, '提交审核').tap()
  await titled(page, '修改记录')
  await onTop(page).getByRole('article').getByText('女士专区,宠物友好').waitFor()

  const customer = await app.open('/pagesC/life/shops-index?id=1')
  await expect
    .poll(
      async () => {
        await customer.reload()
        await titled(customer, '热门服务')
        return onTop(customer).innerText()
      },
      { timeout: 40_000, interval: 1500 },
    )
    .toContain('11:30-20:00')
})
