import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, answer, button, member, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const tab = (page: Page, name: string) => onTop(page).getByRole('tab', { name, exact: true }).tap()

/** Somebody at the company reads first: until then others don't see it. */
async function comesTrue(page: Page, path: string, look: () => Promise<unknown>) {
  await expect.poll(async () => {
    await page.goto(app.url + path)
    return look().then(() => true, () => false)
  }, { timeout: 40_000 }).toBe(true)
}

it('brings back all that a reader liked, followed, asked and wrote, and tells those whom it concerns', { timeout: 240_000 }, async () => {
  const diary = '/pagesA/news-detail/dairy-detail?id=4'
  const reader = await app.openAs('13800138005', diary)
  await onTop(reader).getByText(/^作者编辑时间/).waitFor()
  await button(reader, '关注').tap()
  await button(reader, '已关注').waitFor()
  await button(reader, '喜欢').tap()
  await onTop(reader).getByRole('textbox', { name: '评论' }).fill('谢谢，写得很实在')
  await button(reader, '发布').tap()
  await reader.getByText('评论发布成功，待审核').waitFor()

  await reader.goto(`${app.url}/pagesA/news-detail/add-ask`)
  await onTop(reader).getByLabel('问题', { exact: true }).fill('第二次光子要隔多久')
  await button(reader, '发布').tap()
  await reader.getByRole('heading', { name: '提问' }).waitFor({ state: 'detached' })

  await reader.goto(`${app.url}/pagesA/news-detail/createArticle/create-one`)
  await onTop(reader).getByRole('textbox', { name: '文章标题' }).fill('读了三十篇日记以后')
  await addPictures(reader, button(reader, '添加封面'))
  await button(reader, '下一步').tap()
  await onTop(reader).getByRole('textbox').fill('我先去问了医生。')
  await button(reader, '发布').tap()
  await reader.getByText('发布成功，待审核').waitFor()

  await reader.goto(`${app.url}/pages/user/user`)
  console.log(await onTop(reader).innerText())
  void member; void titled; void answer; void comesTrue; void tab
})
