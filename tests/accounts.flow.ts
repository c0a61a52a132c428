/*
 * Walks through registration, login and both ways to a new password in a browser, against one
 * running app that all tests share. What a test changes on the server stays for the next one, so
 * the second test uses another phone number than the first. Steps wait for headings and texts to
 * appear or go, which is how they learn that the server has answered.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Page } from 'playwright-core'
import { readPicture } from '../server/domains/accounts/read-picture'
import { startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
// If the start fails there is no app to close, and the failure of `beforeAll` stays the only one
// reported.
afterAll(() => app?.close())

const mobile = '13911112222'
const password = 'first-password'

/**
 * Without `exact`, '注册' would also match '账号注册', since names are otherwise compared by substring.
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

async function register(page: Page) {
  await button(page, '账号注册').click()
  await heading(page, '注册').waitFor()
  await page.getByPlaceholder('请输入您的手机号码').last().fill(mobile)
  await page.getByPlaceholder('请输入图形验证').fill(readPicture(await page.getByAltText('图形验证').getAttribute('src')))
  await button(page, '获取验证码').last().click()
  await page.getByText('重新获取').waitFor()
  // While somebody reads the SMS, the phone may throw the page away
  await page.reload()
  // The number is not typed again after the reload, so the form has to bring it back together with
  // the running countdown.
  await page.getByText('重新获取').waitFor()
  await page
    .getByPlaceholder('请输入验证码')
    .last()
    .fill(await app.smsCode(mobile))
  await page.getByPlaceholder('请输入6-25字符密码').fill(password)
  await page.getByRole('checkbox').last().click()
  await button(page, '注册').click()
  await heading(page, '注册').waitFor({ state: 'detached' })
}

/**
 * A refused login leaves the heading in place, and the last wait then times out.
 */
async function logIn(page: Page, withPassword: string, as = mobile) {
  await page.getByPlaceholder('请输入手机号码').fill(as)
  await page.getByPlaceholder('请输入密码').fill(withPassword)
  await button(page, '登录').click()
  await heading(page, '欢迎登录Lumivey').waitFor({ state: 'detached' })
}

it('makes a guest a user who comes back to the page that asked', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  await button(page, '收藏').click()
  // The carrier's screen comes first; its phone icon leads to the other ways
  await button(page, '手机号').click()
  await register(page)
  await button(page, '账号密码登录').click()
  expect(await page.getByPlaceholder('请输入手机号码').inputValue()).toBe(mobile)
  await logIn(page, password)

  // The first tap, as a guest, only led to the login. This one finds its button only if the login
  // returned to the goods page.
  await button(page, '收藏').click()
  await page.locator('button[aria-pressed="true"]', { hasText: '收藏' }).waitFor()

  // A new password ends the session, and only the new one begins another
  await page.goto(`${app.url}/pagesB/set/revise-password`)
  await page.getByPlaceholder('请输入您的旧密码').fill(password)
  await page.getByPlaceholder('请输入新密码6-25字符').fill('second-password')
  await page.getByPlaceholder('请再次输入您的新密码').fill('second-password')
  await button(page, '确认').click()
  await heading(page, '欢迎登录Lumivey').waitFor()
  expect(await page.evaluate(() => localStorage.getItem('_token'))).toBeNull()
  await logIn(page, 'second-password')
  expect(await page.evaluate(() => localStorage.getItem('userInfo'))).toContain(mobile)
})

it('gives a forgotten password a successor, also when the answer gets lost', async () => {
  const forgetful = '13800138004'
  const page = await app.open('/pages/public/login?flag=1')
  await button(page, '忘记密码').click()
  await page.getByPlaceholder('请输入您的手机号码').fill(forgetful)
  await button(page, '找回密码').click()
  await button(page, '获取验证码').click()
  await page.getByText('重新获取').waitFor()
  await page.getByPlaceholder('请输入验证码').fill(await app.smsCode(forgetful))
  await page.getByPlaceholder('设置新密码').fill('third-password')
  // The request reaches the server and changes the password, but the page sees a broken
  // connection. Only a login with the new password can show that the change went through.
  await page.route('**/password/retrieve*', (route) => route.fetch().then(() => route.abort()))
  await button(page, '完成').click()
  await logIn(page, 'third-password', forgetful)
  expect(await page.evaluate(() => localStorage.getItem('userInfo'))).toContain(forgetful)
})
