import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, answer, button, member, onTop, picture, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const ownPage = `/pagesA/news-detail/createArticle/my-info?id=1`

/** Somebody looks at what was written before others can read it. */
async function readBySomebodyElse(text: string, tab: string): Promise<Page> {
  const reader = await app.openAs('13800138002', ownPage)
  for (let times = 0; times < 10; times++) {
    await button(reader, tab)
      .or(onTop(reader).getByRole('tab', { name: tab }))
      .first()
      .tap()
    const found = onTop(reader).getByRole('button', { name: text }).first()
    if (
      await found.waitFor({ timeout: 1500 }).then(
        () => true,
        () => false,
      )
    ) {
      await found.tap()
      return reader
    }
    await reader.reload()
  }
  throw new Error(`Nobody can read "${text}"`)
}

it('keeps an article through a closed browser until it is published', async () => {
  const start = '/pagesA/news-detail/createArticle/create-one'
  const first = await app.openAs(member, start)
  await onTop(first).getByRole('textbox', { name: '文章标题' }).fill('第一次做光子之前')
  await addPictures(first, button(first, '添加封面'), 2)
  await button(first, '关联商品').tap()
  await onTop(first).getByRole('searchbox').fill('光子')
  await button(first, '搜索').tap()
  await onTop(first)
    .getByRole('button', { name: /光子.*就诊数/ })
    .first()
    .tap()
  await button(first, '取消关联').waitFor()
  await button(first, '下一步').tap()
  await onTop(first).getByRole('textbox').fill('先把问题写下来。')
  await addPictures(first, button(first, '添加图片'))
  await button(first, '添加文本').tap()
  await onTop(first).getByRole('textbox').last().fill('再去面诊。')
  const phone = first.context()
  await first.close()

  const page = await phone.newPage()
  await page.goto(app.url + start)
  expect(await onTop(page).getByRole('textbox', { name: '文章标题' }).inputValue()).toBe('第一次做光子之前')
  await button(page, '下一步').tap()
  await onTop(page).getByRole('button', { name: '移动' }).last().tap()
  await button(page, '发布').tap()
  await page.getByText('发布成功，待审核').waitFor()
  await page.getByRole('heading', { name: '编辑正文' }).waitFor({ state: 'detached' })

  const reader = await readBySomebodyElse('第一次做光子之前', '文章')
  await onTop(reader).getByText('文中提到的美容产品').waitFor()
  const body = await onTop(reader).locator('article').innerText()
  expect(body.indexOf('先把问题写下来。')).toBeLessThan(body.indexOf('再去面诊。'))

  // What was published never comes back
  await page.goto(app.url + start)
  expect(await onTop(page).getByRole('textbox', { name: '文章标题' }).inputValue()).toBe('')
  await page.goBack()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

it('saves a gallery whole, also when its photos arrive after the editor was left', async () => {
  const page = await app.openAs(member, '/pages/news/news')
  let arrive = () => {}
  const connected = new Promise<void>((resolve) => (arrive = resolve))
  await page.route('**/api/upload', async (route) => {
    await connected
    await route.continue()
  })
  await button(page, '发布').tap()
  const toGallery = page.getByRole('dialog').getByRole('button', { name: '图集' })
  await toGallery.tap()
  await button(page, '添加图片').tap()
  const [album] = await Promise.all([page.waitForEvent('filechooser'), answer(page, '从相册选择').tap()])
  await album.setFiles([picture, picture, { ...picture, buffer: Buffer.from('no picture') }])
  // What can't be read says so before the others are sent
  await onTop(page).getByText('图片无法读取，请换一张').waitFor()
  const waiting = onTop(page).getByText('上传中')
  await expect.poll(() => waiting.count()).toBe(2)
  await page.goBack()
  await answer(page, '保存').tap()
  await page.getByText('还有图片没上传完').waitFor()

  await toGallery.tap()
  await expect.poll(() => waiting.count()).toBe(2)
  await page.goBack()
  await answer(page, '保存').tap()
  arrive()
  const kept = () => page.evaluate(() => JSON.stringify(localStorage).split('upload/').length - 1)
  await expect.poll(kept).toBe(2)

  await toGallery.tap()
  await button(page, '发布').tap()
  await page.getByText('图片还没有上传完成').waitFor()
  await button(page, '删除图片3').tap()
  await button(page, '发布').tap()
  await page.getByPlaceholder('请输入图集标题').fill('路上拍的')
  await answer(page, '确定').tap()
  await page.getByText('发布成功，待审核').waitFor()
})

it('publishes a diary about an order, also when a picture and the first answer get lost', async () => {
  const page = await app.openAs(member, '/pagesA/news-detail/create-dairy')
  const text = onTop(page).getByRole('textbox', { name: '日记' })
  await text.fill('第四天，小斑变深了，护理清单说这是正常的。')
  await button(page, /^关联订单/).tap()
  await onTop(page)
    .getByRole('button', { name: /已使用/ })
    .first()
    .tap()
  expect(await text.inputValue()).toContain('第四天')

  await button(page, /请选择体验时间/).tap()
  await onTop(page).getByRole('button', { name: /^20/ }).tap()
  await onTop(page)
    .getByRole('group', { name: /^机构环境/ })
    .getByRole('button', { name: '3.5分' })
    .tap()
  await button(page, '发布').tap()
  await onTop(page).getByText('请上传凭证').waitFor()

  await page.route('**/api/upload', (route) => route.abort(), { times: 1 })
  await addPictures(page, button(page, '添加凭证'), 2)
  await button(page, '发布').tap()
  await page.getByText('图片还没有上传完成').waitFor()
  await button(page, '重试').tap()
  await button(page, '重试').waitFor({ state: 'detached' })
  await onTop(page).getByText('上传中').waitFor({ state: 'detached' })

  await page.route('**/api/diary/create', async (route) => void (await route.fetch(), await route.abort()), { times: 1 })
  await button(page, '发布').tap()
  await answer(page, '公开').tap()
  await onTop(page).getByText('发布成功，待审核').waitFor()

  const reader = await readBySomebodyElse('第四天，小斑变深了', '日记')
  await onTop(reader).getByText('3.5', { exact: false }).first().waitFor()
  await reader.goBack()
  await expect.poll(() => onTop(reader).getByRole('button', { name: '第四天，小斑变深了' }).count()).toBe(1)
})
