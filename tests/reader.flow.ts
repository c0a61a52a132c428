/*
 * Follows what one reader does, such as liking, following, asking and writing, until it shows up
 * on the reader's own pages and in the notices of the author concerned. Two accounts take part,
 * each in its own page, and one app carries the news between them. What is written has to be
 * approved before others see it, so the later steps hang on `comesTrue`, which reloads until the
 * approval has gone through.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, button, member, onTop, startApp, tab, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const author = '小满不加班'
const article = '加班三个月，我的脸替我写了周报'

/** Somebody at the company reads first: until then others don't see it. */
async function comesTrue(page: Page, path: string, look: () => Promise<unknown>) {
  // Each round loads the page anew and looks once. The look should bring a short timeout of its
  // own: with 3 seconds many rounds fit into the 40, while Playwright's usual 30 would leave room
  // for hardly more than one.
  await expect
    .poll(
      async () => {
        await page.goto(app.url + path)
        // A look that fails becomes false instead of an error, so polling goes on.
        return look().then(
          () => true,
          () => false,
        )
      },
      { timeout: 40_000 },
    )
    .toBe(true)
}

it('brings back all that a reader liked, followed, asked and wrote, and tells those whom it concerns', { timeout: 240_000 }, async () => {
  const reader = await app.openAs('13800138020', '/pagesA/news-detail/new_detail?articles_id=103')
  await button(reader, '关注').tap()
  await button(reader, '已关注').waitFor()
  await button(reader, /^喜欢，/).tap()
  await onTop(reader).getByRole('textbox', { name: '评论' }).fill('谢谢，写得很实在')
  await button(reader, '发布').tap()
  await reader.getByText('评论发布成功，待审核').waitFor()

  await reader.goto(`${app.url}/pagesA/news-detail/add-ask`)
  await onTop(reader).getByLabel('问题', { exact: true }).fill('第二次光子要隔多久')
  await button(reader, '发布').tap()
  // The form closes once the question is sent. Leaving sooner could cut the request off.
  await reader.getByRole('heading', { name: '提问' }).waitFor({ state: 'detached' })

  await reader.goto(`${app.url}/pagesA/news-detail/createArticle/create-one`)
  await onTop(reader).getByRole('textbox', { name: '文章标题' }).fill('读了三十篇日记以后')
  await addPictures(reader, button(reader, '添加封面'))
  await button(reader, '下一步').tap()
  await onTop(reader).getByRole('textbox').fill('我先去问了医生。')
  await button(reader, '发布').tap()
  await reader.getByText('发布成功，待审核').waitFor()

  // Everything is found again from "我的"
  const centre = () => reader.goto(`${app.url}/pages/user/user`)
  await centre()
  await button(reader, '喜欢').tap()
  await onTop(reader).getByText(article).waitFor()
  await reader.goBack()
  await button(reader, /^关注/).tap()
  await tab(reader, '用户').tap()
  await onTop(reader).getByText(author).waitFor()
  await centre()
  // The article has to be approved before it can be looked for on the reader's home page below.
  await comesTrue(reader, '/pages/notice/notice', () => onTop(reader).getByText('你的文章《读了三十篇日记以后》通过了审核').waitFor({ timeout: 3000 }))
  await centre()
  await button(reader, '我的主页').tap()
  await onTop(reader).getByText('读了三十篇日记以后').waitFor()

  // And the author hears of it
  const page = await app.openAs(member, '/pages/notice/notice')
  // One notice for each deed above; the last also quotes the comment word for word.
  for (const deed of ['关注了你', `喜欢了你的文章《${article}》`, `评论了你的文章《${article}》：谢谢，写得很实在`])
    await onTop(page).getByText(`第二杯半价先生 ${deed}`).waitFor()
  await page.goto(`${app.url}/pages/news/news`)
  await tab(page, '问答').tap()
  await onTop(page).getByText('第二次光子要隔多久').tap()
  await onTop(page).getByPlaceholder('请输入回答内容').fill('医生让我等满四周')
  await button(page, '提交').tap()
  await page.getByText('提交成功，待审核').waitFor()
  await comesTrue(reader, '/pages/notice/notice', () => onTop(reader).getByText('回答了你的问题“第二次光子要隔多久”').waitFor({ timeout: 3000 }))
  await onTop(reader).getByText('回答了你的问题“第二次光子要隔多久”').tap()
  await onTop(reader).getByText('医生让我等满四周').waitFor()
})
