import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const owner = '13800138003'
const card = (page: Page, text: string) => onTop(page).getByRole('button', { name: text }).first()

async function standNear(page: Page) {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ longitude: 118.11, latitude: 24.48 })
}

/** What the shop does when somebody shows the code. */
async function redeem(code: string) {
  const call = async <Data>(path: string, body: object, token = '') => {
    const headers = { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) }
    return (await (await fetch(`${app.url}/api${path}`, { method: 'POST', headers, body: JSON.stringify(body) })).json()) as { code: number; data: Data }
  }
  const { data } = await call<{ access_token: string }>('/login', { mobile: owner, password: 'lumivey2026' })
  expect(await call('/lifebeauty/checkordercode', { code, store_id: 1 }, data.access_token)).toMatchObject({ code: 0 })
}

it('leads from the shops nearby to a service, its payment, the visit and the review', async () => {
  const page = await app.phone({ as: member })
  await standNear(page)
  await page.goto(`${app.url}/pagesC/life/index`)
  await onTop(page).getByRole('tab', { name: '美容', exact: true }).tap()
  await card(page, '拾光有屿美容馆').tap()
  await titled(page, '热门服务')
  await card(page, '屏障舒缓护理').tap()
  await titled(page, '图文详情')

  await button(page, '立即购买').tap()
  await titled(page, '确认订单')
  // Without its coupon, and with it again; the phone number stays what was typed
  await onTop(page).getByPlaceholder('请输入手机号').fill('13900139000')
  await onTop(page)
    .getByRole('button', { name: /^已减.*不使用优惠券$/ })
    .tap()
  await button(page, '1张可用').tap()
  await page.getByRole('dialog').getByRole('button', { name: '立即使用' }).tap()
  await onTop(page).getByText('已减').waitFor()
  await button(page, '去支付').dblclick()
  await titled(page, '支付订单')
  await onTop(page).getByText('188.10').waitFor()
  await button(page, '确认支付').tap()
  await page.getByRole('button', { name: '支付成功' }).tap()

  await titled(page, '订单详情')
  await onTop(page).getByText('13900139000').waitFor()
  await redeem(
    await onTop(page)
      .getByText(/^\d{12}$/)
      .innerText(),
  )

  await page.goto(`${app.url}/pages/order/order?state=3`)
  const waiting = onTop(page).getByRole('article')
  const visited = waiting.filter({ hasText: '屏障舒缓护理' })
  await visited.getByRole('button', { name: '写评价' }).tap()
  await onTop(page).getByRole('group', { name: '效果' }).getByRole('button', { name: '4分' }).tap()
  await onTop(page).getByRole('status').getByText('还不错').waitFor()
  await button(page, '提交评价').tap()
  await page.getByText('请输入评语').waitFor()
  await onTop(page).getByPlaceholder('说说你这次的变美体验吧').fill('约的两点，两点零五就躺下了。')
  const fates = ['never arrives', 'answer lost']
  await page.route('**/api/good/appraise/create', async (route) => {
    // The same address tells what can be judged
    const fate = route.request().postData()?.includes('prepare') ? undefined : fates.shift()
    if (!fate) return route.continue()
    if (fate === 'answer lost') await route.fetch()
    await route.abort()
  })
  await button(page, '提交评价').tap()
  await page.getByText('网络异常').waitFor()
  // The review arrives, and only the answer gets lost
  await button(page, '提交评价').tap()
  await titled(page, '评价成功')

  await button(page, '返回').tap()
  await titled(page, '我的订单')
  await visited.waitFor({ state: 'detached' })
})

it('lists shops without a position, and says what one is good for', async () => {
  const page = await app.openAs(member, '/pagesC/life/index')
  await page.getByText('请打开位置权限，为您推荐周边服务').waitFor()
  await page.getByRole('button', { name: '去设置' }).tap()
  await page.getByRole('button', { name: '知道了' }).tap()
  await card(page, '款式美甲').tap()
  await page.getByRole('button', { name: '去设置' }).tap()
  await page.getByRole('button', { name: '知道了' }).tap()
  await card(page, '退潮贝壳美甲美睫').waitFor()
})

it('goes back to all shops when there are none of a kind', async () => {
  const page = await app.phone({ as: member })
  await standNear(page)
  await page.route(/comstore\?.*cates=2006/, (route) => route.fulfill({ json: { code: 0, data: { data: [], current_page: 1, last_page: 1 } } }))
  await page.goto(`${app.url}/pagesC/life/index`)
  await onTop(page).getByRole('tab', { name: '化妆造型' }).tap()
  await page.getByText('当前条件无数据，为您切换到精选').waitFor()
  await onTop(page).getByRole('tab', { name: '精选', selected: true }).waitFor()
  await card(page, '拾光有屿美容馆').waitFor()
})

it('looks for the same shops after a reload', async () => {
  const page = await app.phone({ as: member })
  await standNear(page)
  await page.goto(`${app.url}/pagesC/life/index`)
  await onTop(page).getByRole('tab', { name: '美容', exact: true }).tap()
  await button(page, '智能排序').tap()
  await onTop(page).getByText('评分最高').tap()
  await button(page, '评分最高').waitFor()
  const asked = page.waitForRequest(/comstore\?.*cates=(?!0).*orderby=|comstore\?.*orderby=.*cates=(?!0)/)
  await page.reload()
  await asked
  await onTop(page).getByRole('tab', { name: '美容', exact: true, selected: true }).waitFor()
  await button(page, '评分最高').waitFor()
})
