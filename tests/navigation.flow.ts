/*
 * Checks that the pages on screen keep step with the browser's history through back, jumps,
 * reloads, links, sheets, framed pages and a lost network. Each test opens its own page on an app
 * instance that the file shares, acts through the app's buttons or the browser itself, then waits
 * for the title of the page that should now be on top. Addresses, focus and the document title can
 * change a little later than the view, so most checks on them are polled.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/**
 * Matches part of the h1, and first() keeps Playwright from failing when several fit.
 */
const titled = (page: Page, text: string) => onTop(page).locator('h1', { hasText: text }).first().waitFor()

/** The tab bar doesn't tell: it hides while the greeting shows. */
const atHome = (page: Page) => onTop(page).locator('.home').waitFor()

it("goes back through pages and sheets with the browser's button, and shows no query in the address", async () => {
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

it('closes as many pages as somebody jumps back in the browser', async () => {
  const page = await app.open('/pages/public/login')
  await page.getByRole('button', { name: '账号注册' }).click()
  await titled(page, '注册')
  await page.getByText('《用户协议》').last().click()
  await titled(page, '用户协议')
  // A single jump over two entries has to close both the agreement and the form. Opening the form
  // again then shows that the app's idea of its open pages still fits the history.
  await page.evaluate(() => history.go(-2))
  await titled(page, '欢迎登录')
  await page.getByRole('button', { name: '账号注册' }).click()
  await titled(page, '注册')
})

it('keeps a page that was opened while a slow phone still went back from the one before', async () => {
  const page = await app.open('/pages/public/login')
  const register = page.getByRole('button', { name: '账号注册' })
  await register.click()
  await titled(page, '注册')
  await page.evaluate(() => {
    // Bound, because the browser's own method throws when it is called without its object.
    const traverse = navigation.traverseTo.bind(navigation)
    // The replacement starts the real traversal 800 ms late. Both promises settle only when that
    // has finished, so code that awaits either of them sees a slow phone.
    navigation.traverseTo = (key) => {
      const arrived = new Promise((resolve) => setTimeout(resolve, 800)).then(async () => (await traverse(key).finished)!)
      return { committed: arrived, finished: arrived }
    }
  })
  await page.getByRole('button', { name: '返回' }).last().click()
  await titled(page, '欢迎登录')
  await register.click()
  await titled(page, '注册')
  // 1500 ms outlast the delay of 800 ms. By then the late step back has happened, and it must not
  // have taken the newly opened form with it.
  await page.waitForTimeout(1500)
  await titled(page, '注册')
})

it('starts afresh on a page whose code got lost, by itself', async () => {
  const page = await app.phone()
  // With times: 1 just the first request fails, so a second attempt gets the file. The route has
  // to be set before the page is loaded.
  await page.route(/ClinicPage.*\.js/, (route) => route.abort(), { times: 1 })
  await page.goto(`${app.url}/pages/goods/goods?id=1`)
  await button(page, '厦门澜屿白医疗美容门诊部').click()
  await button(page, '预约').first().waitFor()
})

it('keeps the keyboard inside an open sheet, then gives the focus back', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  const opener = onTop(page).getByRole('button', { name: '已选' })
  await opener.click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  await expect.poll(() => sheet.evaluate((box) => box === document.activeElement)).toBe(true)
  for (let presses = 0; presses < 20; presses++) {
    await page.keyboard.press('Tab')
    // The body is allowed, because the focus may leave the document for the browser's own controls
    // between two rounds. Otherwise it must be inside a dialog.
    expect(await page.evaluate(() => document.activeElement === document.body || !!document.activeElement?.closest('[role=dialog]'))).toBe(true)
  }
  // Going back closes the sheet and not the page, so the button that opened it is still there to
  // take the focus.
  await page.goBack()
  await expect.poll(() => opener.evaluate((button) => button === document.activeElement)).toBe(true)
})

it('starts on the page that a link names, and goes home from there', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  await titled(page, '商品详情')
  // The link opened this page directly, so there is none below to return to and home takes its
  // place. The address follows a little later, hence the poll.
  await page.getByRole('button', { name: '返回' }).click()
  await atHome(page)
  await expect.poll(() => new URL(page.url()).pathname).toBe('/')
})

it('is where it was after a reload, unless a link leads elsewhere', async () => {
  const page = await app.openAs(member, '/')
  await atHome(page)
  await onTop(page).locator('.home').getByText('口腔专区').first().click()
  await titled(page, '口腔')
  // The page on top is not enough after a reload: the ones below must be known again too, as
  // goBack has to find home there.
  await page.reload()
  await titled(page, '口腔')
  await expect.poll(() => page.title()).toContain('口腔')
  await page.goBack()
  await atHome(page)

  const guest = await app.open('/pages/public/login')
  await guest.getByRole('button', { name: '账号注册' }).click()
  await titled(guest, '注册')
  await guest.getByText('《用户协议》').last().click()
  await titled(guest, '用户协议')
  await guest.reload()
  await titled(guest, '用户协议')
  await guest.goBack()
  await titled(guest, '注册')
  await guest.goBack()
  await titled(guest, '欢迎登录')
  // A link is followed, whatever was open in this tab before
  await guest.goto(`${app.url}/pages/goods/goods?id=1`)
  await titled(guest, '商品详情')
})

it('leaves a framed web page at once, whatever was followed there, and goes home from a lone page with the back key', async () => {
  const page = await app.open('/pages/public/login')
  let number = 0
  // Each response links to a new number: the first document points to /next?1, that one to
  // /next?2. So each link followed changes the frame's address, which the loop waits for.
  await page.route(/guarantee\.html|\/next/, (route) => route.fulfill({ contentType: 'text/html', body: `<a href="/next?${++number}">next</a>` }))
  await onTop(page).getByText('《隐私声明》').click()
  for (let links = 0; links < 3; links++) {
    const link = page.frameLocator('iframe').getByText('next')
    await link.waitFor()
    // Nothing can be tapped while the page still slides in
    await page.waitForTimeout(500)
    // Frame 0 is the main one, so index 1 is the framed page.
    const address = page.frames()[1]?.url()
    await link.click()
    await expect.poll(() => page.frames()[1]?.url(), { timeout: 15_000 }).not.toBe(address)
  }
  // One tap has to get past all three steps that were made inside the frame.
  await onTop(page).getByRole('button', { name: '返回' }).click()
  await titled(page, '欢迎登录')
  await page.goBack()
  await atHome(page)
})

it('shows a tab again that others were opened after', async () => {
  const page = await app.open('/pages/user/user')
  await onTop(page).getByText('游客').waitFor()
  // Only the picture tells what lies over the page
  const seen = async () => (await page.screenshot({ clip: { x: 100, y: 0, width: 175, height: 44 } })).toString('base64')
  // A strip at the top, 175 pixels wide and 44 high, is compared as Base64. Anything left lying
  // over the page there would change the string.
  const before = await seen()
  const tab = (name: string) => page.getByRole('button', { name, exact: true }).last().tap()
  await tab('消息')
  await titled(page, '消息')
  await tab('我的')
  await onTop(page).getByText('游客').waitFor()
  expect(await seen()).toBe(before)
})

it('tells when the network is gone and returns when it is back', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  await titled(page, '商品详情')
  await page.context().setOffline(true)
  await titled(page, '无网络状态')
  // A try while still offline must stay on the notice. The same button leads back to the page once
  // the connection is there.
  await onTop(page).getByText('重新加载').click()
  await titled(page, '无网络状态')
  await page.context().setOffline(false)
  await onTop(page).getByText('重新加载').click()
  await titled(page, '商品详情')
})
