import { afterAll, beforeAll, expect, it } from 'vitest'
import { onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

async function openInXiamen(path: string) {
  const page = await app.open()
  const place = { code: 350200, name: '厦门市', latitude: 24.4798, longitude: 118.0894 }
  await page.evaluate((stored) => localStorage.setItem('currentLocation', JSON.stringify(stored)), place)
  await page.goto(app.url + path)
  return page
}

it('leads through the clinic directory: by kind, by rank, and back to all with the filter kept', async () => {
  const page = await openInXiamen('/pagesB/hospital/hospital-list')
  const names = () => onTop(page).locator('.card b.one-line').allInnerTexts()
  await page.getByText('厦门澜屿白医疗美容门诊部').waitFor()

  await page.getByRole('button', { name: '筛选' }).tap()
  await page.getByRole('button', { name: '齿科机构' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await page.getByText('厦门澜屿白医疗美容门诊部').waitFor({ state: 'detached' })
  await page.getByText('厦门弯月树牙科诊所').waitFor()
  const dental = await names()
  expect(dental.every((name) => /口腔|牙科/.test(name))).toBe(true)

  await page.getByRole('tab', { name: '销量最高' }).tap()
  await page.getByText('top').first().waitFor()
  expect(await page.getByText('top').count()).toBe(3)

  await page.getByRole('tab', { name: '全部机构' }).tap()
  await page.getByText('top').first().waitFor({ state: 'detached' })
  await page.getByText('厦门弯月树牙科诊所').waitFor()
  expect(await names()).toEqual(dental)
})

it('shows the clinics around a place on the map, and all of them in a list', async () => {
  const page = await openInXiamen('/pagesA/index/map')
  await page.getByRole('button', { name: '厦门拾颜巷医疗美容诊所' }).tap()
  await page.getByRole('heading', { name: '厦门拾颜巷医疗美容诊所' }).waitFor()
  await page.getByRole('button', { name: /查看附近\d+个机构/ }).tap()
  await page.getByText('返回地图模式').tap()
  await page.getByText('返回地图模式').waitFor({ state: 'detached' })
  await page.getByRole('heading', { name: '厦门拾颜巷医疗美容诊所' }).waitFor()
})
