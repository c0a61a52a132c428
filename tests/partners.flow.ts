import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const button = (page: Page, name: string) => onTop(page).getByRole('button', { name, exact: true })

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
  await page.waitForTimeout(8500)
  await page.goto(`${app.url}/pagesB/partner/index`)
  await button(page, '生成邀请名片').tap()
  await page.getByAltText('邀请你成为城市合伙人').waitFor()
})

it('binds a card, sets a payment password and takes money out', async () => {
  const mobile = '13800138002'
  const page = await app.openAs(mobile, '/pagesB/partner/index')
  const type = async (digits: string) => {
    for (const digit of digits) await page.getByRole('button', { name: digit, exact: true }).last().tap()
  }
  const fillCode = async () => {
    await button(page, '获取验证码').tap()
    await onTop(page).getByText('重新获取').waitFor()
    await onTop(page).getByPlaceholder('请输入验证码').fill(await app.smsCode(mobile))
    await button(page, '下一步').tap()
  }

  await button(page, '绑定银行卡').tap()
  await onTop(page).getByPlaceholder('请准确输入姓名').fill('林禾')
  await onTop(page).getByPlaceholder('请准确输入身份证号码').fill('35020319900101002X')
  await onTop(page).getByPlaceholder('请准确输入您的银行卡号').fill('6222020000000006621')
  await onTop(page).getByPlaceholder('请准确输入您的开户银行').fill('鹭岛银行')
  await button(page, '确认绑定').tap()
  await fillCode()

  await button(page, '提现').tap()
  await onTop(page).getByPlaceholder('1.00起提').fill('100')
  await button(page, '确认提现').tap()
  await page.getByRole('button', { name: '前往设置' }).tap()
  await onTop(page).getByPlaceholder('请输入上方完整银行卡号').fill('6222020000000006621')
  await fillCode()
  await onTop(page).getByText('请设置6位数字交易密码').waitFor()
  await type('246810')
  await button(page, '下一步').tap()
  await button(page, '确定').waitFor()
  await type('246810')
  await button(page, '确定').tap()

  // The amount is still there
  await onTop(page).getByText('转出到').waitFor()
  expect(await onTop(page).getByLabel('提现金额').inputValue()).toBe('100')
  await button(page, '确认提现').tap()
  await page.getByRole('dialog').getByText('请输入交易密码').waitFor()
  await type('111111')
  await page.getByRole('button', { name: '重新输入' }).tap()
  await page.getByRole('dialog').getByText('请输入交易密码').waitFor()
  await type('246810')
  await onTop(page).getByText('尾号6621').waitFor()
  await button(page, '完成').tap()
  await onTop(page).getByText('提现记录').tap()
  await onTop(page).getByText('提现100.00元').waitFor()
})
