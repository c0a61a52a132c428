import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, button, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const owner = '13800138003'
const cardOf = (page: Page, name: string) => onTop(page).getByRole('article').filter({ hasText: name })

/** The platform looks at what was sent after some seconds: the tab is tapped until it is there. */
async function reviewed(page: Page, tab: string, name: string) {
  await expect
    .poll(
      async () => {
        await onTop(page).getByRole('tab', { name: tab }).tap()
        return cardOf(page, name)
          .first()
          .waitFor({ timeout: 1500 })
          .then(
            () => true,
            () => false,
          )
      },
      { timeout: 30_000, interval: 500 },
    )
    .toBe(true)
}

it('brings a new technician through the review to the customers, with works', async () => {
  const page = await app.openAs(owner, '/pagesC/technician-admin/index?id=1')
  await button(page, '添加技师信息').tap()
  await onTop(page).getByLabel('名称', { exact: true }).fill('小满 50%')
  await addPictures(page, button(page, '添加技师头像'))
  await onTop(page).getByLabel('头衔', { exact: true }).fill('美甲师')
  await onTop(page).getByLabel('资历', { exact: true }).fill('3')
  await onTop(page).getByLabel('擅长', { exact: true }).fill('手绘')
  await button(page, '确认添加').tap()
  await onTop(page).getByText('简介不能为空').waitFor()
  await onTop(page).getByLabel('简介', { exact: true }).fill('画得慢，画得细。')
  // It is sent, and only the answer gets lost
  await page.route('**/api/lifebeauty/addtechnician', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  await button(page, '确认添加').tap()
  await button(page, '技师审核').tap()
  await reviewed(page, '已通过', '小满 50%')

  await button(page, '返回').tap()
  await cardOf(page, '小满 50%').getByRole('button', { name: '作品集' }).tap()
  await onTop(page).getByText('ta还没有作品集').waitFor()
  await button(page, '添加作品集').tap()
  await onTop(page).getByLabel('作品集名称', { exact: true }).fill('春天的手')
  await addPictures(page, button(page, '添加作品图片'), 3)
  await button(page, '删除图片2').tap()
  await button(page, '确认添加').tap()
  await button(page, '查看春天的手').waitFor()

  const customer = await app.open('/pagesC/life/craftsman-list?store_id=1')
  await onTop(customer).getByRole('button', { name: '小满 50%' }).tap()
  await onTop(customer).getByRole('button', { name: '春天的手' }).tap()
  await customer.getByText('1 / 2').waitFor()

  await button(page, '删除春天的手').tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定', exact: true }).tap()
  await onTop(page).getByText('ta还没有作品集').waitFor()
})

it('tells why a change was refused, and customers see what was', async () => {
  const reviews = (refusal: string) =>
    fetch(`${app.url}/simulated/reviews`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify({ refusal }) })
  await reviews('头衔与证书不符')
  const page = await app.openAs(owner, '/pagesC/technician-admin/index?id=1')
  await cardOf(page, '林小屿').getByRole('button', { name: '编辑' }).tap()
  await button(page, '确认编辑').tap()
  await page.getByText('您还未修改内容').waitFor()
  await onTop(page).getByLabel('头衔', { exact: true }).fill('国际大师')
  await button(page, '确认编辑').tap()
  await button(page, '技师审核').tap()
  await reviewed(page, '不通过', '国际大师')
  await onTop(page).getByText('头衔与证书不符').waitFor()
  await reviews('')

  const customer = await app.open('/pagesC/life/craftsman?id=1')
  await onTop(customer).getByText('店长').waitFor()
})

it('keeps the shop’s common title only when the server took it', async () => {
  const page = await app.openAs(owner, '/pagesC/technician-admin/index?id=1')
  const title = onTop(page).getByRole('button', { name: '技师统称' })
  await title.tap()
  await button(page, '美容师').waitFor()
  await page.route('**/api/lifebeauty/techniciancalled', (route) => route.fulfill({ json: { code: 1, message: '暂时不能修改' } }), { times: 1 })
  await button(page, '美容师').tap()
  await page.getByText('暂时不能修改').waitFor()
  await button(page, '返回').tap()
  await title.getByText('请选择店铺技师统称').waitFor()
  await title.tap()
  await button(page, '美容师').tap()
  await title.getByText('美容师').waitFor()
})

it('gives nobody else the owner’s buttons', async () => {
  const page = await app.openAs('13800138001', '/')
  for (const path of ['index?id=1', 'collected-works?id=1']) {
    await page.goto(`${app.url}/pagesC/technician-admin/${path}`)
    await onTop(page).getByText('您不是该店铺的店主').waitFor()
    expect(await onTop(page).getByRole('button').allInnerTexts()).not.toContain('编辑')
  }
})
