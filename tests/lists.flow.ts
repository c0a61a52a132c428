import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('counts one less after an unfollow, and leads back to the "我的" tab', async () => {
  const page = await app.openAs(member, '/pages/user/user')
  // 0 stands there until the counts have come
  const follows = page.getByRole('button', { name: /^关注\s*[1-9]\d*$/ })
  const count = Number(/\d+/.exec(await follows.innerText())?.[0])
  await follows.tap()
  const first = page.locator('.card', { hasText: '厦门澜屿白医疗美容门诊部' })
  await first.getByRole('button', { name: '已关注' }).tap()
  await first.waitFor({ state: 'detached' })
  await page.getByRole('button', { name: '返回' }).tap()
  await page.getByRole('button', { name: new RegExp(`^关注\\s*${count - 1}$`) }).waitFor()
})

it('removes ticked favourites of both kinds for good', async () => {
  const page = await app.openAs(member, '/pages/user/goods-favorite')
  await page.getByRole('button', { name: '编辑' }).tap()
  const names = ['基础补水护理', '午间深层清洁']
  for (const name of names) await page.getByRole('checkbox', { name }).first().tap()
  await page.getByRole('button', { name: '删除', exact: true }).last().tap()
  for (const name of names) await page.getByRole('checkbox', { name }).waitFor({ state: 'detached' })
  await page.reload()
  await page.getByText('屏障舒缓护理').waitFor()
  for (const name of names) expect(await page.getByText(name).count()).toBe(0)
})

it('brings what a guest looked at into the account', async () => {
  const page = await app.open('/pages/goods/goods?id=9')
  const name = '腋下激光脱毛'
  await page.getByText(name).first().waitFor()
  await page.goto(`${app.url}/pagesB/footmark/footmark`)
  await page.getByRole('checkbox').tap()
  await page.getByRole('button', { name: '本机号码一键登录' }).tap()
  await page.waitForFunction(() => localStorage.getItem('footprint') === '[]')
  await page.getByRole('tab', { name: '商品' }).tap()
  await page.locator('.card', { hasText: name }).first().waitFor()
})

it('shows what a dead spot kept away as soon as there is a network, without a tap on each part', async () => {
  const page = await app.phone({ as: member })
  await page.route('**/api/**', (route) => route.abort())
  await page.goto(`${app.url}/pages/goods/goods?id=1`)
  await onTop(page).getByRole('button', { name: '加载失败，点击重试' }).waitFor()
  await page.context().setOffline(true)
  await onTop(page).getByText('当前网络状态不佳，请稍后再试').waitFor()
  await page.unroute('**/api/**')
  await page.context().setOffline(false)
  await button(page, '重新加载').tap()
  await button(page, '立即购买').waitFor()
})
