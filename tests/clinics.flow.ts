/*
 * Covers the ways to a clinic and through it: the directory, the map, the clinic's own page with
 * its tabs, the search inside it, and an institution's application to join. Tests that need a
 * place go through openInXiamen, which stores one in the browser before the wanted page loads; the
 * others open their page directly. They all share the server started in beforeAll, while each
 * works in a page of its own.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { addPictures, answer, button, onTop, startApp, tab, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

/**
 * localStorage belongs to an origin, so a page of the app must be open before the place can be
 * stored. The second navigation then loads the wanted path with the place already there.
 */
async function openInXiamen(path: string, as?: string) {
  const page = await app.open('/', { as })
  const place = { code: 350200, name: '厦门市', latitude: 24.4798, longitude: 118.0894 }
  await page.evaluate((stored) => localStorage.setItem('currentLocation', JSON.stringify(stored)), place)
  await page.goto(app.url + path)
  return page
}

it('leads through the clinic directory: by kind, by rank, and back to all with the filter kept', async () => {
  const page = await openInXiamen('/pagesB/hospital/hospital-list')
  // A function, so that each call reads the list as it stands at that moment.
  const names = () => onTop(page).locator('.card b.one-line').allInnerTexts()
  await page.getByText('厦门澜屿白医疗美容门诊部').waitFor()

  await page.getByRole('button', { name: '筛选' }).tap()
  await page.getByRole('button', { name: '齿科机构' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  // The clinic without dentistry has to go and a dental one has to be there before the names are
  // read; otherwise they could come from the old list or an empty one.
  await page.getByText('厦门澜屿白医疗美容门诊部').waitFor({ state: 'detached' })
  await page.getByText('厦门弯月树牙科诊所').waitFor()
  const dental = await names()
  // every is true for an empty list too. The wait for a dental clinic above makes sure that there
  // is a name to check.
  expect(dental.every((name) => /口腔|牙科/.test(name))).toBe(true)

  await page.getByRole('tab', { name: '销量最高' }).tap()
  await page.getByText('top').first().waitFor()
  // count does not wait, so it relies on the wait for the first mark just before it.
  expect(await page.getByText('top').count()).toBe(3)

  await page.getByRole('tab', { name: '全部机构' }).tap()
  await page.getByText('top').first().waitFor({ state: 'detached' })
  await page.getByText('厦门弯月树牙科诊所').waitFor()
  // toEqual compares the order as well: back under 全部机构, the list is the dental one from before
  // the ranking, neither reordered nor widened.
  expect(await names()).toEqual(dental)
})

it('shows the clinics around a place on the map, and all of them in a list', async () => {
  const page = await openInXiamen('/pagesA/index/map')
  await page.getByRole('button', { name: '厦门拾颜巷医疗美容诊所' }).tap()
  await page.getByRole('heading', { name: '厦门拾颜巷医疗美容诊所' }).waitFor()
  await page.getByRole('button', { name: /查看附近\d+个机构/ }).tap()
  await page.getByText('返回地图模式').tap()
  // Once the list has closed, the clinic picked on the map must still be the one shown.
  await page.getByText('返回地图模式').waitFor({ state: 'detached' })
  await page.getByRole('heading', { name: '厦门拾颜巷医疗美容诊所' }).waitFor()
})

it('a clinic is found and followed, and leads to its reviews, its doctors and its treatments', async () => {
  const page = await openInXiamen('/pagesB/hospital/hospital-list', '13800138002')
  await page.getByText('厦门澜屿白医疗美容门诊部').tap()
  await button(page, '关注').tap()
  await page.getByText('关注成功').waitFor()

  // The tabs come once the page has scrolled
  await page.mouse.move(180, 400)
  // The wheel turns whatever lies under the mouse, so the pointer is moved over the page first.
  await page.mouse.wheel(0, 200)
  await onTop(page).getByRole('tab', { name: '用户评价' }).tap()
  await button(page, /查看全部\d+评价/).tap()
  await onTop(page).getByRole('button', { name: '小满不加班' }).first().tap()
  await onTop(page).getByText('第二次来了。').first().waitFor()
  // Two steps back, one from the opened review and one from the list of reviews, lead to the
  // clinic again.
  await page.goBack()
  await page.goBack()

  await onTop(page).getByRole('tab', { name: '医师团队' }).tap()
  await button(page, /^医师团队/).tap()
  await button(page, /沈砚宁/).waitFor()
  await page.goBack()

  await button(page, '更多商品').tap()
  await onTop(page).getByRole('tab', { name: /脱毛/ }).tap()
  // The disappearance of another treatment shows that the 脱毛 tab has taken effect before an item
  // is tapped.
  await onTop(page).getByText('皮秒祛斑').waitFor({ state: 'detached' })
  await onTop(page).getByText('腋下激光脱毛').tap()
  await button(page, '立即购买').waitFor()

  // It is followed everywhere
  await page.goto(`${app.url}/pagesB/hospital/index-no?id=1`)
  // The follow was made on the clinic page reached from the directory; this other page of the
  // clinic has to know of it after a full load.
  await button(page, '已关注').waitFor()
})

it('the tabs of a long page mark what is in sight, and lead nowhere by themselves after a reload', async () => {
  const page = await app.open('/pagesB/hospital/index?id=1')
  const area = onTop(page).locator('.scroller')
  const place = () => area.evaluate(({ scrollTop }) => scrollTop)
  await button(page, '关注').waitFor()
  await page.mouse.move(180, 400)
  await page.mouse.wheel(0, 200)
  await tab(page, '用户评价').tap()
  // Scrolling takes time, so the position is polled. The wheel moved the page by 200, so a value
  // above 1000 can only come from the tab's jump.
  await expect.poll(place).toBeGreaterThan(1000)
  await page.reload()
  await expect.poll(place).toBeGreaterThan(1000)
  // After the reload both the position and the marked tab have to be back, not just one of them.
  await onTop(page).getByRole('tab', { name: '用户评价', selected: true }).waitFor()

  await page.mouse.move(180, 401)
  // Far more than the page is long: scrolling stops at the top, where the tabs are gone.
  await page.mouse.wheel(0, -9000)
  await tab(page, '用户评价').waitFor({ state: 'detached' })
  await page.reload()
  // A scroll position is limited by the height of the content, so the page has to be filled before
  // it can be set to 200.
  await button(page, /查看全部\d+评价/).waitFor()
  await area.evaluate((area) => area.scrollTo(0, 200))
  await tab(page, '用户评价').waitFor()
  // The page must stay at 200 with 活动优惠 marked. A jump to the tab tapped earlier would have led
  // beyond 1000.
  expect([await place(), await onTop(page).getByRole('tab', { selected: true }).textContent()]).toEqual([200, '活动优惠'])
})

it('a clinic is searched whole, whatever city the customer is in', async () => {
  const page = await app.open('/pagesB/hospital/search?id=1')
  const asked = page.waitForRequest('**/get_goods_list*')
  await onTop(page).getByRole('button', { name: /脱毛/ }).first().tap()
  // The search has to send city_id=0 rather than the code of a city, such as the 350200 used
  // above.
  expect((await asked).url()).toContain('city_id=0')
})

it('an institution applies to join', async () => {
  const page = await app.open('/pagesB/hospital/join')
  await button(page, '立即入驻').tap()
  await onTop(page).getByPlaceholder('姓名').fill('周青')
  await onTop(page).getByPlaceholder('手机号码').fill('13900000001')
  await button(page, '下一步').tap()

  // Sent while empty, the form asks for the kind of institution first.
  await button(page, '提交审核').tap()
  await onTop(page).getByText('请选择性质').waitFor()
  await button(page, /机构性质/).tap()
  await page.getByRole('dialog').getByText('民营医院').tap()
  await onTop(page).getByPlaceholder('请输入机构名称').fill('厦门新叶医疗美容诊所')
  await button(page, /机构地址/).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).tap()
  await onTop(page).getByPlaceholder('小区楼栋').fill('莲坂广场 9 号')
  // The uploads run one after another, each awaited before the next button is used.
  for (const name of ['添加机构logo', '添加身份证正面', '添加身份证反面', '添加营业执照']) await addPictures(page, button(page, name))

  // Whoever corrects the phone number finds the papers as they were, and is asked before they get lost
  await page.goBack()
  await onTop(page).getByPlaceholder('手机号码').waitFor()
  await page.goBack()
  // The second step back would leave the application, which brings up a question; 取消 stays in it.
  await answer(page, '取消').tap()
  await button(page, '下一步').tap()
  // Nothing has been filled in or uploaded again, so this succeeds only if the second step kept
  // its fields and pictures.
  await button(page, '提交审核').tap()
  await onTop(page).getByText('我司将在24小时内与您核实信息').waitFor()
})
