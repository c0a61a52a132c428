/*
 * Follows readers through diaries, questions and posts, and owners through their own diaries. The
 * tests change likes, follows and visibility on one shared server, so they read a value first and
 * compare with it later instead of expecting fixed numbers. After a change they go back, reload or
 * look with a second account, to see that it holds beyond the button that was tapped.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, tab, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/**
 * Waits for the confirmation, so callers can leave the page right after it without cutting the
 * request short.
 */
async function comment(page: Page, text: string) {
  await onTop(page).getByRole('textbox', { name: '评论' }).fill(text)
  await button(page, '发布').tap()
  await page.getByText('评论发布成功，待审核').waitFor()
}

it('takes a reader from a diary to its treatment, and remembers that they liked it', async () => {
  const page = await app.openAs(member, '/pagesA/news-detail/dairy-detail?id=5')
  await onTop(page)
    .getByText(/^作者编辑时间/)
    .waitFor()
  const heart = button(page, '喜欢')
  // The member may or may not like the diary already. Reading the state first makes the test hold
  // either way: the tap has to turn it round.
  const before = await heart.getAttribute('aria-pressed')
  await heart.tap()
  await comment(page, '第几天可以化妆？')

  await onTop(page).getByText(/^已售/).tap()
  await button(page, /立即/).first().waitFor()
  await page.goBack()
  // The reload drops what the page holds in memory, so the heart has to be drawn from what was
  // stored.
  await page.reload()
  await heart.waitFor()
  expect(await heart.getAttribute('aria-pressed')).not.toBe(before)
})

it('takes a reader from the questions to an answer, its comments and an answer of their own', async () => {
  const page = await app.openAs(member, '/pages/news/news')
  await tab(page, '问答').tap()
  const card = onTop(page).locator('.questions .card').first()
  const question = await card.getByRole('heading').innerText()
  const likes = Number(await card.locator('.likes').innerText())
  await card.getByRole('heading').tap()
  // The card puts 问 before the question, which the question's own page does not: "问几天能好" would be
  // looked up as "几天能好".
  await onTop(page)
    .getByRole('heading', { name: question.replace(/^问/, '') })
    .waitFor()
  await button(page, '赞').tap()
  await onTop(page)
    .getByText(/位参与回答/)
    .tap()
  await onTop(page).getByText('全部回答').waitFor()

  await onTop(page).locator('.main-tap').first().tap()
  await comment(page, '谢谢，说得很清楚')
  await page.goBack()

  await button(page, '参与回答').tap()
  await onTop(page).getByPlaceholder('请输入回答内容').fill('先去看一次皮肤科')
  await button(page, '提交').tap()
  await page.getByText('提交成功，待审核').waitFor()
  await onTop(page).getByText('全部回答').waitFor()

  // The list has heard of the like
  await page.goBack()
  // The tap on 赞 may give a like or take one back. With 12 before, both 13 and 11 differ by 1 and
  // pass. Polling allows for the list being updated after the return.
  await expect.poll(async () => Math.abs(Number(await card.locator('.likes').innerText()) - likes)).toBe(1)
})

it('filters the questions by projects that the reader adds and takes away', async () => {
  const page = await app.openAs(member, '/pages/news/news')
  await tab(page, '问答').tap()
  const cards = onTop(page).locator('.questions .card')
  const chip = onTop(page).locator('.questions').getByRole('button', { name: '光子嫩肤', exact: true })
  // The sixth card stands for the unfiltered list, since the filter leaves two.
  await cards.nth(5).waitFor()
  await button(page, '全部项目').tap()
  await page.getByRole('region', { name: '类目列表' }).getByRole('button', { name: '光子嫩肤', exact: true }).tap()
  // The button in the category list adds the project as a chip, and the tap on the chip applies
  // it. Both have the same name, so each is looked up within its own part of the page.
  await chip.tap()
  await expect.poll(() => cards.count()).toBe(2)
  await button(page, '移除光子嫩肤').tap()
  await cards.nth(5).waitFor()
  // The removal has to outlast a reload. The cards are awaited before the chips are counted,
  // because count would give 0 on an empty page too.
  await page.reload()
  await tab(page, '问答').tap()
  await cards.nth(5).waitFor()
  expect(await chip.count()).toBe(0)
})

it('takes a reader from a post to its author, whose posts open from there', async () => {
  const page = await app.openAs(member, '/pagesA/news-detail/new_detail?articles_id=8')
  await button(page, /雨停了再说/)
    .first()
    .tap()
  const fans = onTop(page).locator('dl div', { hasText: '粉丝' }).locator('dd')
  const before = Number(await fans.innerText())
  await button(page, '关注').tap()
  await button(page, '已关注').waitFor()
  // The button can change before the number does, hence the polling. The count was read before the
  // tap, while the member did not follow the author yet.
  await expect.poll(async () => Number(await fans.innerText())).toBe(before + 1)
  await onTop(page).getByRole('heading', { name: '想了六年的双眼皮，我是怎么决定先不做的' }).tap()
  await onTop(page).getByText('全部评论').waitFor()
  await button(page, '已关注').waitFor()
})

it('lets members hide and delete their own diaries, and nobody else', async () => {
  const mine = '/pagesA/news-detail/createArticle/my-info?id=1'
  const page = await app.openAs(member, mine)
  const other = await app.openAs('13800138002', mine)
  const diaries = (reader: Page) => onTop(reader).getByRole('article')
  // Loads the profile anew, so that changes made by the other account show. Callers count right
  // after it and count does not wait, so it ends only when a first diary is there.
  const open = async (reader: Page) => {
    await reader.goto(app.url + mine)
    await tab(reader, '日记').tap()
    await diaries(reader).first().waitFor()
  }
  await open(page)
  const count = await diaries(page).count()

  await button(page, '管理').first().tap()
  await button(page, '私密').tap()
  await onTop(page).getByRole('img', { name: '私密' }).waitFor()
  await open(other)
  // The visitor sees one diary less than the owner and no 管理 button. With 4 diaries at first, that
  // gives 3 and 0.
  expect([await diaries(other).count(), await button(other, '管理').count()]).toEqual([count - 1, 0])

  // The last diary is taken here and the first was hidden before, so two different ones are
  // missing for the visitor at the end: 4, then 3, then 2. With fewer than three at the start, the
  // final open would wait in vain.
  await button(page, '管理').last().tap()
  await button(page, '删除').tap()
  // The button that opened the question is called 删除 too, so this one is looked up in the dialog.
  await page.getByRole('dialog').getByRole('button', { name: '删除' }).tap()
  await page.getByText('删除成功').waitFor()
  await open(other)
  expect(await diaries(other).count()).toBe(count - 2)
})
