import { afterAll, beforeAll, expect, it } from 'vitest'
import { member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const detail = '/pagesA/goods-seckill/goods?id=403'

it('hands the goods over to the order form, and asks again when the time is up', async () => {
  const page = await app.openAs(member, '/')
  let asked = 0
  await page.route('**/groupons/detail*', async (route) => {
    const response = await route.fetch()
    const reply = (await response.json()) as { data: object }
    const change = asked++ ? { status: 0, btn_show: '已结束' } : { expire_time: 4 }
    await route.fulfill({ json: { ...reply, data: { ...reply.data, ...change } } })
  })
  await page.goto(app.url + detail)
  await onTop(page).getByRole('button', { name: '发起拼团' }).tap()
  await onTop(page).getByRole('heading', { name: '发起拼团' }).waitFor()
  expect(await page.evaluate(() => JSON.parse(localStorage.getItem('groupGoods') ?? '') as object)).toMatchObject({ id: 403, from: 1, group_id: 0 })

  await onTop(page).getByRole('button', { name: '返回' }).tap()
  await onTop(page).getByRole('button', { name: '已结束' }).waitFor()
  expect(asked).toBe(2)
})

it('draws a poster that friends can open, also when the first request is lost', async () => {
  const page = await app.open()
  await page.route('**/marketings/share_img*', (route) => route.abort(), { times: 1 })
  await page.goto(app.url + detail)
  await onTop(page).getByRole('button', { name: '让ta买' }).tap()
  const poster = onTop(page).getByRole('img', { name: '邀请好友的海报' })
  await poster.waitFor()
  expect(await poster.evaluate((image: HTMLImageElement) => image.decode().then(() => image.naturalWidth))).toBe(750)
  await onTop(page).getByRole('button', { name: '关闭' }).tap()
  await onTop(page).getByText('已拼').waitFor()
})
