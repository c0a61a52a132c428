/*
 * Plays chat and notice scenarios in a browser against one app instance, started before the first
 * test and closed after the last. The small locator helpers look at the topmost page, and write()
 * fills the message field and taps the send button. Two tests put a WebSocket route between page
 * and server, so that flipping a flag silences or cuts the line. They then compare the bubbles in
 * the log, in order, beginning with the first message the test wrote itself, because older
 * messages stand above it.
 */
import type { Page, WebSocketRoute } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
// If startApp fails, app is still undefined, and the question mark keeps the teardown from adding
// a second error.
afterAll(() => app?.close())

const field = (page: Page) => onTop(page).getByRole('textbox', { name: '消息' })
const log = (page: Page) => onTop(page).getByRole('log')
/**
 * hasText matches part of the text, so '第二句' also finds the bubble that says '第二句，地址在哪'.
 */
const own = (page: Page, text: string) => log(page).locator('.own').filter({ hasText: text })

async function write(page: Page, text: string) {
  await field(page).fill(text)
  await button(page, '发送').tap()
}

it('leads from a treatment into a chat, whose answer waits in the message centre', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=20')
  await button(page, '咨询').tap()
  await log(page).getByText('欢迎咨询').waitFor()
  const clinic = await onTop(page).getByRole('heading').first().textContent()

  await write(page, '请问地址在哪')
  await own(page, '请问地址在哪').getByText('已读').waitFor()
  await page.goBack()
  await titled(page, '商品详情')
  await page.goBack()
  await page.locator('.tab-bar').getByRole('button', { name: '消息' }).tap()
  await onTop(page).getByRole('tab', { name: '私信' }).tap()
  // The heading read in the chat names its entry in the list. The answer has to show there first,
  // since opening the chat is what must clear the badge checked at the end.
  const chat = onTop(page).getByRole('button', { name: clinic! })
  await chat.getByText('我们在').waitFor()
  await chat.tap()
  await log(page).getByText('我们在').waitFor()
  await page.goBack()
  await chat.locator('.badge').waitFor({ state: 'detached' })
})

it('loses and doubles nothing when the connection drops', async () => {
  const page = await app.openAs(member, '/pages/user/user')
  let line: WebSocketRoute | undefined
  let isDown = false
  let isDeaf = false
  // A route catches sockets opened after it is set, so it comes before goto, which loads the app
  // anew. With onMessage set on the server side, frames towards the page are passed on by hand;
  // those from the page still reach the server by themselves.
  await page.routeWebSocket(/\/wss\//, (socket) => {
    if (isDown) return void socket.close()
    const server = socket.connectToServer()
    line = socket
    server.onMessage((frame) => void (isDeaf || socket.send(frame)))
  })
  await page.goto(`${app.url}/pages/notice/notice`)
  await onTop(page).getByRole('tab', { name: '私信' }).tap()
  const chat = onTop(page).getByRole('button', { name: '齿间晴' })
  await chat.tap()
  await write(page, '第一句')
  await own(page, '第一句').getByText('已读').waitFor()

  // The server takes the second one, but neither its receipt nor the answer arrives
  isDeaf = true
  await write(page, '第二句，地址在哪')
  const waiting = (text: string) => own(page, text).getByRole('status', { name: '正在发送' }).waitFor()
  await waiting('第二句')
  // Set before the close, or a quick reconnect could slip through while the third message should
  // be left waiting.
  isDown = true
  await line!.close()
  await write(page, '第三句')
  await waiting('第三句')
  await page.goBack()

  isDown = isDeaf = false
  await chat.getByText('我们在').waitFor()
  await chat.tap()
  await own(page, '第三句').getByText('已读').waitFor()
  const texts = await log(page).locator('.bubble').allTextContents()
  // Comparing the whole list catches losses, doubles and a wrong order at once. The answer stands
  // before '第三句' because that message was written while no connection was let through.
  expect(texts.slice(texts.indexOf('第一句')).filter((text) => /第.句|我们在/.test(text))).toEqual([
    '第一句',
    '第二句，地址在哪',
    expect.stringContaining('我们在'),
    '第三句',
  ])
})

it('joins on after a line that died without a word, also when something was said before', async () => {
  const page = await app.phone({ as: member })
  // The page's timers run on Playwright's clock from here on, so it must be in place before the
  // app loads. Later a whole minute of them passes in one call.
  await page.clock.install()
  let isDeaf = false
  await page.routeWebSocket(/\/wss\//, (socket) => {
    const server = socket.connectToServer()
    server.onMessage((frame) => void (isDeaf || socket.send(frame)))
  })
  const asked: string[] = []
  page.on('request', (request) => void (request.url().includes('msglist') && asked.push(new URL(request.url()).searchParams.get('page')!)))
  await page.goto(`${app.url}/pages/notice/chat?id=1`)
  await write(page, '好的')
  const thanks = log(page).getByText('不客气')
  await thanks.waitFor()
  isDeaf = true

  const elsewhere = await app.openAs(member, '/pages/notice/chat?id=1')
  const said = Array.from({ length: 12 }, (_, index) => `第${index + 1}句`)
  for (const text of said) {
    await write(elsewhere, text)
    await own(elsewhere, text).first().waitFor()
  }
  await write(elsewhere, '好的')
  await log(elsewhere).getByText('不客气').nth(1).waitFor()
  // The other phone shows two thanks by now and this one still one, so its line really was silent.
  expect(await thanks.count()).toBe(1)

  // Frames dropped by the route are gone for good. Letting new ones through doesn't bring them
  // back, so the app has to fetch what it missed.
  isDeaf = false
  await page.clock.runFor(60_000)
  await thanks.nth(1).waitFor()
  const texts = () => log(page).locator('.bubble').allTextContents()
  const all = await texts()
  expect(all.slice(all.indexOf('好的'))).toEqual(['好的', expect.stringContaining('不客气'), ...said, '好的', expect.stringContaining('不客气')])

  // The whole history loads, each page of it once
  asked.length = 0
  // Each poll scrolls to the first bubble, which makes older messages load, and returns its text
  // until the start of the history is reached.
  const oldest = async () => {
    await log(page).locator('.bubble').first().scrollIntoViewIfNeeded()
    return (await texts())[0]
  }
  await expect.poll(oldest, { timeout: 10_000 }).toContain('第一次问光子')
  // A set drops repeats, so ['2', '2', '3'] would be compared with ['2', '3'] and fail.
  expect(asked).toEqual([...new Set(asked)])
})

it('stays where somebody reads while older messages load above and new ones come below', async () => {
  const page = await app.openAs(member, '/pages/notice/chat?id=1')
  const area = log(page).locator('..')
  const read = log(page).getByText('照片收到了')
  // Rounded, so that fractions of a pixel don't count as a move.
  const place = () => read.evaluate((bubble) => Math.round(bubble.getBoundingClientRect().top))
  // Holds the third page back for a second, so that the place can be measured before older
  // messages push in above it.
  await page.route(/msglist.*page=3/, async (route) => {
    await page.waitForTimeout(1000)
    await route.continue()
  })
  await write(page, '价格多少')
  await own(page, '价格多少').waitFor()
  await read.scrollIntoViewIfNeeded()
  const before = await place()
  await log(page).getByText('今天做完有点热热的').waitFor({ state: 'attached' })
  await button(page, '有新消息').waitFor()
  expect(await place()).toBe(before)
  await button(page, '有新消息').tap()
  // Zero is the end with the newest messages here, not the top of the history.
  await expect.poll(() => area.evaluate((element) => element.scrollTop)).toBe(0)
})

it('opens notices where they lead, and marks all of them read', async () => {
  const page = await app.openAs(member, '/pages/notice/notice')
  const notice = onTop(page).getByRole('button', { name: '明天凌晨两点' })
  await notice.getByText('未读').waitFor()
  await notice.tap()
  await titled(page, '系统通知')
  await page.goBack()
  await notice.getByText('已读').waitFor()

  await onTop(page).getByRole('button', { name: '喜欢了你的日记《第二次做完》' }).tap()
  await titled(page, '日记详情')
  await page.goBack()

  await onTop(page).getByRole('tab', { name: '平台消息' }).tap()
  await onTop(page).getByRole('button', { name: '近期有人冒充客服' }).tap()
  await titled(page, '关于冒充客服的提醒')
  await onTop(page).getByText('我们不会在电话里要任何验证码').waitFor()
  await page.goBack()

  const marks = page.locator('.tabs .badge, .tab-bar .badge')
  // There must be marks to begin with, or the count of zero below would prove nothing.
  await marks.first().waitFor()
  await button(page, '全部已读').tap()
  await expect.poll(() => marks.count()).toBe(0)
})
