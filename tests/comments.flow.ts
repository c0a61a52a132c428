/*
 * Checks that comments and answers survive the mishaps of writing: leaving halfway, reloading, a
 * refusal and a lost reply from the server. The helpers find the input field and single comments
 * on the page on top. New comments are not shown at once, so the tests that look for one call
 * showsOnceItWasRead, which reloads until it appears.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { answer, member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const evaluation = '/pagesA/evaluate-detail/index?id=1'
const field = (page: Page) => onTop(page).getByRole('textbox', { name: '评论' })
/**
 * A thread is a .comment that holds its answers as further .comment elements. The selector takes
 * the innermost ones, so a text inside an answer does not match the whole thread as well.
 */
const comment = (page: Page, text: string) => onTop(page).locator('.comment:not(:has(.comment))', { hasText: text })

/** Comments are read by somebody before they are shown. */
async function showsOnceItWasRead(page: Page, text: string) {
  // At most ten rounds, each a pause of a second and a reload. count does not wait, so the loop
  // body ends by waiting for a first comment; without that, an unfinished page would count as "not
  // shown yet".
  for (let times = 0; times < 10 && !(await comment(page, text).count()); times++) {
    await page.waitForTimeout(1000)
    await page.reload()
    await onTop(page).getByText('全部评论').waitFor()
    await onTop(page).locator('.comment').first().waitFor()
  }
  // Returns at once if the loop has found the comment; after ten vain rounds it fails with a
  // timeout that names the locator.
  await comment(page, text).waitFor()
}

it('takes a comment from the goods page on, and its writer can answer and delete it', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=1')
  const open = () => onTop(page).locator('[data-section=evaluations]').getByRole('button', { name: '小满不加班' }).first().tap()
  await open()
  await field(page).fill('第三次也约在这家')
  // Who leaves in the middle goes on later
  await page.goBack()
  await open()
  expect(await field(page).inputValue()).toBe('第三次也约在这家')
  // With a mouse the field loses the focus before the button hears of the click
  await field(page).click()
  await onTop(page).getByRole('button', { name: '发布' }).click()
  await page.getByText('评论发布成功，待审核').waitFor()
  // After a success the draft has to be gone, unlike after a failure.
  expect(await field(page).inputValue()).toBe('')

  await page.goto(app.url + evaluation)
  await showsOnceItWasRead(page, '第三次也约在这家')
  await comment(page, '第三次也约在这家').getByRole('button', { name: '回复' }).tap()
  await answer(page, '回复').tap()
  await onTop(page).getByPlaceholder('回复小满不加班').fill('记得带上次的照片')
  await page.keyboard.press('Enter')
  await page.getByText('回复发布成功，待审核').waitFor()

  await showsOnceItWasRead(page, '记得带上次的照片')
  // With an answer inside, the comment is no longer innermost and the comment helper would miss
  // it, so the thread is looked up without that condition.
  const thread = onTop(page).locator('.comment', { hasText: '第三次也约在这家' }).first()
  await thread.getByRole('button', { name: '回复' }).first().tap()
  await answer(page, '删除').tap()
  // The menu and the question after it both offer 删除. Once 回复 has gone the menu is closed, and the
  // next tap can only reach the confirmation.
  await answer(page, '回复').waitFor({ state: 'detached' })
  await answer(page, '删除').tap()
  await thread.waitFor({ state: 'detached' })
})

it('keeps what was written until the server has taken it, and shows it once', async () => {
  const page = await app.openAs(member, evaluation)
  await field(page).fill('术后第三天还红吗')
  // Each request takes one entry: the first send is refused, the second gets lost, and from the
  // third on shift gives undefined and the request goes through.
  const answers: ('refused' | 'lost')[] = ['refused', 'lost']
  await page.route('**/good/appraise/comment', async (route) => {
    const answer = answers.shift()
    // The refusal comes with HTTP status 200; the code of 1 in the body is what marks it.
    if (answer === 'refused') return route.fulfill({ json: { code: 1, message: '评论太频繁' } })
    if (answer !== 'lost') return route.continue()
    // The server takes the comment before the connection breaks, so the page cannot tell whether
    // it arrived.
    await route.fetch()
    await route.abort()
  })
  const send = () => onTop(page).getByRole('button', { name: '发布' }).tap()
  await field(page).focus()
  await send()
  await page.getByText('评论太频繁').waitFor()
  await send()
  await page.getByText('没有收到结果').waitFor()
  expect(await field(page).inputValue()).toBe('术后第三天还红吗')
  await send()
  // After a lost reply the next 发布 brings up a question first, and 不用了 declines it. The comment to
  // be found afterwards is the one from the lost request; a second copy would make the count 2.
  await answer(page, '不用了').tap()
  await showsOnceItWasRead(page, '术后第三天还红吗')
  expect(await comment(page, '术后第三天还红吗').count()).toBe(1)
})

it('goes on with an answer to somebody after its page was left and loaded anew', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=1')
  const open = () => onTop(page).locator('[data-section=evaluations]').getByRole('button', { name: '小满不加班' }).first().tap()
  await open()
  await onTop(page).locator('.comment').first().getByRole('button', { name: '回复' }).first().tap()
  await answer(page, '回复').tap()
  // The dot demands something after 回复, which is the name of whoever is answered.
  const reply = onTop(page).getByPlaceholder(/^回复./)
  await reply.fill('要提前')
  await page.goBack()
  await open()
  // 回复 is not tapped again: opening the page has to bring back the answer that was begun, with its
  // addressee.
  await reply.fill('要提前多久约')
  await page.reload()
  await reply.waitFor()
  expect(await reply.inputValue()).toBe('要提前多久约')
})
