/*
 * Plays through reading an article and watching a short video, each together with its comments.
 * The first test likes, comments, replies and follows, then finds the article again in the list of
 * likes. The second starts from that list and checks that playback stops under the comments and
 * goes on after them.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('takes a reader from an article to its comments and its author, and keeps it among the likes', async () => {
  const page = await app.openAs(member, '/pagesA/news-detail/new_detail?articles_id=17')
  const title = '有一种“没睡醒”，需要量的是肌肉'
  await onTop(page).getByRole('heading', { name: title }).waitFor()

  await button(page, /^喜欢，/).tap()
  await onTop(page).locator('.burst').waitFor()
  // `and` asks both of one element: the button with this name must itself be the pressed one.
  await button(page, '喜欢').and(page.locator('[aria-pressed=true]')).waitFor()

  const field = onTop(page).getByRole('textbox', { name: '评论' })
  await field.fill('原来该去量一量')
  await button(page, '发布').tap()
  await page.getByText('评论发布成功，待审核').waitFor()

  await button(page, /^回复/).first().tap()
  await page.getByRole('dialog').getByRole('button', { name: '回复' }).tap()
  await onTop(page)
    .getByPlaceholder(/^回复./)
    .fill('我也是')
  await button(page, '发布').tap()
  await page.getByText('回复发布成功，待审核').waitFor()
  // By now somebody has read them, and they are shown
  for (const text of ['原来该去量一量', '我也是']) await onTop(page).getByText(text).waitFor()

  await button(page, '关注').tap()
  await button(page, '已关注').waitFor()
  await button(page, '已关注').waitFor()

  await page.goto(`${app.url}/pagesB/like/like`)
  await onTop(page).getByText(title).tap()
  await button(page, '喜欢').and(page.locator('[aria-pressed=true]')).waitFor()
})

it('plays a short video while it is in sight, and goes on after its comments', async ({ skip }) => {
  const page = await app.openAs(member, '/pagesB/like/like')
  // Some browser builds come without H.264. There playback could not start at all, so the test is
  // skipped, not failed.
  if (!(await page.evaluate(() => document.createElement('video').canPlayType('video/mp4; codecs="avc1.4d401e"')))) skip()
  await onTop(page).getByRole('tab', { name: '视频' }).tap()
  await onTop(page).getByText('三十秒念完一张面膜的成分表').tap()
  await button(page, '暂停').waitFor()
  await button(page, '评论').tap()
  await onTop(page).getByText('全部评论').waitFor()
  // Searched in the whole page and not only on top, because the video stays in the document
  // beneath the comments.
  expect(await page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)).toBe(true)
  await page.goBack()
  const video = onTop(page).locator('video')
  // Not being paused is not enough: the time must have moved past 0, and the sound must be on.
  await expect.poll(() => video.evaluate((video: HTMLVideoElement) => !video.paused && video.currentTime > 0 && !video.muted)).toBe(true)
  await button(page, '暂停').tap()
  await button(page, '播放').waitFor()
})
