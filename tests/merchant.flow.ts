import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, button, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const owner = '13800138003'
const newcomer = '13800138005'

it('leads from a claim through its review to the console', async () => {
  const page = await app.openAs(newcomer, '/pagesC/settle-in/index')
  await button(page, '立即认领门店').tap()
  await onTop(page).getByRole('radio', { name: '退潮贝壳' }).tap()
  await button(page, '立即认领门店').tap()
  await page.getByRole('dialog').getByRole('button', { name: '确认', exact: true }).tap()
  await button(page, '提交审核').tap()
  await onTop(page).getByText('请上传营业执照', { exact: true }).waitFor()
  for (const paper of ['上传营业执照', '上传身份证正面', '上传身份证背面']) await addPictures(page, button(page, paper))
  // Another shop after all: the papers stay, and after a reload the list of shops
  await onTop(page).getByRole('button', { name: '门店信息' }).tap()
  await onTop(page).getByRole('radio', { name: '一炷香' }).waitFor()
  await page.reload()
  await onTop(page).getByRole('radio', { name: '一炷香' }).tap()
  await button(page, '立即认领门店').tap()
  await page.getByRole('dialog').getByRole('button', { name: '确认', exact: true }).tap()
  await onTop(page).getByRole('checkbox').tap()
  await button(page, '提交审核').tap()
  await titled(page, '资料审核中')
  await button(page, '返回').tap()
  await onTop(page).getByText('认领结果').waitFor({ state: 'detached' })

  await expect
    .poll(
      async () => {
        await page.goto(`${app.url}/pagesC/settle-in/verify`)
        return onTop(page).getByRole('heading', { level: 2 }).first().innerText()
      },
      { timeout: 20_000, interval: 2000 },
    )
    .toBe('店铺已认领')
  await button(page, '进入店铺').tap()
  await titled(page, '一炷香养生馆')
})

it('sells a new product once its review has passed', async () => {
  const page = await app.openAs(owner, '/pagesC/product-admin/index?id=1')
  await button(page, '新建商品').tap()
  await onTop(page).getByRole('button', { name: '商品分类' }).tap()
  await button(page, '补水护理').tap()
  await onTop(page).getByPlaceholder('请输入40字以内商品名称').fill('肩颈热敷 40分钟')
  await addPictures(page, button(page, '添加商品封面'))
  await addPictures(page, button(page, '添加相册图片'))
  await onTop(page).getByLabel('商品现价', { exact: true }).fill('99')
  await onTop(page).getByLabel('商品原价', { exact: true }).fill('139')
  await onTop(page).getByRole('button', { name: '图文详情' }).tap()
  await onTop(page).getByPlaceholder('请输入总字数').fill('热敷二十分钟，再按二十分钟。')
  await button(page, '保存').tap()
  await onTop(page).getByText('已填写').waitFor()
  await button(page, '提交').tap()
  await titled(page, '商品审核')
  await onTop(page).getByRole('article').filter({ hasText: '肩颈热敷' }).getByText('审核中').waitFor()

  await expect
    .poll(
      async () => {
        await page.goto(`${app.url}/pagesC/product-admin/product-audit?store_id=1`)
        return onTop(page).getByRole('article').first().innerText()
      },
      { timeout: 20_000, interval: 2000 },
    )
    .toContain('已通过')
  const customer = await app.open('/pagesC/life/goods-more?store_id=1')
  await onTop(customer).getByText('肩颈热敷 40分钟').first().waitFor()
})

it('sends a withdrawn product again as it is, and opens one that has passed as it is now', async () => {
  const page = await app.openAs(owner, '/pagesC/product-admin/product-audit?store_id=1')
  const sent = (state: string, name: string) => onTop(page).getByRole('article').filter({ hasText: state }).filter({ hasText: name })
  await sent('已撤销', '基础补水护理').getByRole('button', { name: '编辑' }).tap()
  await button(page, '提交').tap()
  await sent('审核中', '基础补水护理').waitFor()

  const asked = page.waitForRequest('**/api/lifebeauty/approvegood')
  await sent('已通过', '招牌面部清洁').getByRole('button', { name: '编辑' }).tap()
  expect((await asked).postDataJSON()).not.toHaveProperty('approve_id')
  await button(page, '提交').tap()
  await page.getByText('您还未修改内容').waitFor()
})

it('finds products and orders, and the list knows what was changed there', async () => {
  const page = await app.openAs(owner, '/pagesC/product-admin/index?id=1')
  await onTop(page).getByRole('tab', { name: '已下架(0)' }).waitFor()
  await button(page, '搜索商品名/商品ID').tap()
  const products = onTop(page).getByRole('searchbox', { name: '搜索商品名/商品ID' })
  await products.fill('没有这个')
  await products.press('Enter')
  await onTop(page).getByText('找不到符合的商品').waitFor()
  await products.fill('1004')
  await products.press('Enter')
  await onTop(page).getByRole('article').filter({ hasText: '眼周放松护理' }).getByRole('button', { name: '下架' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定', exact: true }).tap()
  await onTop(page).getByText('已下架').waitFor()
  await button(page, '取消').tap()
  await onTop(page).getByRole('tab', { name: '已下架(1)' }).waitFor()

  await page.goto(`${app.url}/pagesC/life-order/index?id=1`)
  const number = (await onTop(page)
    .getByText(/^\d{16}$/)
    .first()
    .textContent())!
  await button(page, '搜索手机号/订单号').tap()
  const orders = onTop(page).getByRole('searchbox', { name: '搜索手机号/订单号' })
  await orders.fill(number)
  await orders.press('Enter')
  await expect
    .poll(() =>
      onTop(page)
        .getByText(/^\d{16}$/)
        .allTextContents(),
    )
    .toEqual([number])
})

it('redeems a customer’s code, and the money is there', async () => {
  const customer = await app.openAs('13800138001', '/pages/order/order_detail?order_id=10014&tabType=1')
  const code = await onTop(customer)
    .getByText(/^\d{12}$/)
    .innerText()

  const page = await app.openAs(owner, '/pagesC/shop/index')
  await button(page, '输入验证码').tap()
  for (const digit of code) await button(page, digit).tap()
  await button(page, '验证').tap()
  const dialog = page.getByRole('dialog')
  await dialog.getByText('屏障舒缓护理').waitFor()
  // It is redeemed, and only the answer gets lost
  await page.route('**/api/lifebeauty/checkordercode', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  await dialog.getByRole('button', { name: '确定验证' }).tap()
  await dialog.getByText('验证成功').waitFor()
  await dialog.getByRole('button', { name: '确定', exact: true }).tap()
  await onTop(page).getByRole('button', { name: '财务管理' }).tap()
  await onTop(page).getByRole('tab', { name: '已结算' }).tap()
  await onTop(page).getByRole('button', { name: '交易成功' }).first().tap()
  await onTop(page).getByText(code).waitFor()
})
