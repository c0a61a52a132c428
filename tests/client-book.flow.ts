/*
 * Takes one partner account through a client book in a single browser page: a client is added,
 * gets an intention, a follow-up and a planned return visit. The steps form a chain, because later
 * lookups find the client by the name typed at the start, and the return visit begins from the row
 * that the follow-up has moved from 新单 to 跟进中. The app is started once before the test and closed
 * after it.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
// When startApp rejects, app is still undefined here; the optional call then does nothing, and the
// start error stays the one that is reported.
afterAll(() => app?.close())

it('keeps the book of a partner: a client, an intention, a follow-up and a return visit', async () => {
  const page = await app.openAs('13800138002', '/pagesB/intent-client/client-list')
  const top = () => onTop(page)
  // Without exact, Playwright compares names by substring, so a short label would also match
  // longer ones that contain it.
  const button = (name: string) => top().getByRole('button', { name, exact: true })
  const choose = (name: string) => page.getByRole('dialog').getByText(name, { exact: true }).tap()

  await button('添加客户信息').tap()
  await top().getByPlaceholder('请输入客户的姓名').fill('温青')
  await top().getByPlaceholder('请输入客户的联系方式/手机号码').first().fill('13800138199')
  await top().getByPlaceholder('请输入客户的微信号').fill('wenqing')
  // The first attempt lacks a source. The form has to ask for it and keep the three typed values,
  // since nothing is filled in again before the second attempt.
  await button('录入信息').tap()
  await top().getByText('请选择来源方式').last().waitFor()
  await top().getByRole('button', { name: '信息来源' }).tap()
  await choose('微信')
  // The server has the client, only its answer gets lost
  await page.route('**/customer/set*', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await button('录入信息').tap()
  // A value typed into an input is not matched by getByText, so this wait needs the name rendered
  // as text, although the page saw its request fail.
  await top().getByText('温青').waitFor()

  await page.goto(`${app.url}/pagesB/intent-client/intent-client`)
  await button('添加客户意向').tap()
  await top().getByPlaceholder('请选择客户的名称').fill('温青')
  await top().getByPlaceholder('请输入客户的意向项目').fill('水光')
  await top().getByPlaceholder('请选择客户的意向机构').fill('澜屿')
  await top().getByRole('list').getByRole('button').first().tap()
  await button('添加意向').tap()
  // Typed, but nobody from the book
  await top().getByText('该用户不存在 请重新选择').waitFor()
  // One character is enough to get suggestions. Picking 温青 from the list is accepted, where the
  // same name merely typed was refused.
  await top().getByPlaceholder('请选择客户的名称').fill('温')
  await top().getByRole('list').getByText('温青').tap()
  await button('添加意向').tap()

  // A locator is resolved anew at each use, so this one still finds the row after the way back and
  // after its state has changed.
  const order = top().locator('article', { hasText: '温青' })
  await order.getByText('新单').waitFor()
  // The rows have just moved: taps that come at once were not meant for them
  await page.waitForTimeout(600)
  await order.getByText('客户跟进').tap()
  await button('添加跟进记录').tap()
  await top().getByRole('heading', { name: '客户：温青' }).waitFor()
  await top().getByRole('button', { name: '跟进方式' }).tap()
  await choose('电话')
  await top().getByPlaceholder('请输入跟进记录').fill('约了周六面诊')
  await button('添加跟进记录').tap()
  await top().getByText('约了周六面诊').waitFor()
  await page.goBack()
  await order.getByText('跟进中').waitFor()
  // Going back has put the list on top again, so its rows need the same pause before the next tap.
  await page.waitForTimeout(600)

  await order.getByText('回访情况').tap()
  await button('添加回访计划').tap()
  await top().getByRole('button', { name: '回访类型' }).tap()
  await choose('未到院回访')
  await top().getByText('排除客户疑虑').tap()
  await top().getByPlaceholder('例如：促成客户做了398脱毛项目').fill('下周再约')
  await button('添加回访计划').tap()
  await top().getByText('下周再约').waitFor()
  expect(await button('不可修改').isDisabled()).toBe(true)
})
