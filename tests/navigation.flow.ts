import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const onTop = (page: Page) => page.locator('.page:not(.covered)')
const titled = (page: Page, text: string) => onTop(page).locator('h1', { hasText: text }).first().waitFor()

it('goes back through pages and sheets with the browser\'s button, and shows no query in the address', async () => {
  const page = await app.open('/pages/public/login')
  await page.getByRole('button', { name: '账号注册' }).click()
  await titled(page, '注册')
  await page.getByText('《用户协议》').last().click()
  await titled(page, '用户协议')
  expect(new URL(page.url()).search).toBe('')

  await page.goBack()
  await titled(page, '注册')
  await page.goBack()
  await titled(page, '欢迎登录')
})

it('starts on the page that a link names, and goes home from there', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  await titled(page, '商品详情')
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('button', { name: '首页', exact: true }).and(page.locator('[aria-current="page"]')).waitFor()
  expect(new URL(page.url()).pathname).toBe('/')
})

it('tells when the network is gone and returns when it is back', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  await titled(page, '商品详情')
  await page.context().setOffline(true)
  await titled(page, '无网络状态')
  await onTop(page).getByText('重新加载').click()
  await titled(page, '无网络状态')
  await page.context().setOffline(false)
  await onTop(page).getByText('重新加载').click()
  await titled(page, '商品详情')
})
