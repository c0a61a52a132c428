/*
 * Follows a search from the first typed word over suggestions, tabs and filters to a result and
 * back, and closes a floating campaign on the search page. The long test is one chain: each step
 * back must find the word, tab and scroll position that the step before left, so its parts cannot
 * be reordered.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('leads from a typed word to a suggestion, to filtered results, and back to the same place', async () => {
  const page = await app.open('/pages/category/category')
  const top = onTop(page)
  await top.getByRole('button', { name: '输入关键字搜索' }).tap()
  const field = top.getByRole('searchbox')
  await field.waitFor()
  // The text is typed through the keyboard and goes to whatever has the focus. Without this wait
  // it could be lost.
  await page.waitForFunction(() => document.activeElement?.matches('input[type=search]'))

  await page.keyboard.insertText('光子')
  await top.getByRole('button', { name: /科\s*光子嫩肤/ }).tap()
  await field.waitFor({ state: 'detached' })
  await page.goBack()
  await top.getByRole('button', { name: /科\s*光子嫩肤/ }).waitFor()
  expect(await field.inputValue()).toBe('光子')

  await top.getByRole('button', { name: '搜索', exact: true }).tap()
  await top.getByRole('tab', { name: 'Pickloom', selected: true }).waitFor()
  await top.getByText('已售').first().waitFor()
  await top.getByRole('button', { name: '筛选' }).tap()
  await top.getByPlaceholder('最低价').tap()
  await page.keyboard.type('300')
  // The closing & makes sure that the value is 300 and not the beginning of 3000.
  const filtered = page.waitForRequest((request) => !!request.postData()?.includes('price_range_min=300&'))
  await top.getByRole('button', { name: '确定' }).tap()
  await filtered
  await top.getByRole('tab', { name: '机构' }).tap()
  await top.getByRole('button', { name: '筛选' }).tap()
  await top.getByRole('button', { name: '民营医院' }).tap()
  await top.getByRole('button', { name: '确定' }).tap()
  await top.getByText('猜你喜欢').waitFor()

  const last = top.locator('.card', { hasText: '光子' }).last()
  await last.scrollIntoViewIfNeeded()
  const place = () => page.getByRole('region', { name: '搜索' }).evaluate((area) => area.scrollTop)
  // Gives the scrolling time to settle, since this position is compared exactly after the return.
  await page.waitForTimeout(500)
  const before = await place()
  // Near the top, a list that forgot its place would hardly differ from one that kept it.
  expect(before).toBeGreaterThan(300)
  // The head makes room for who reads on
  expect(await field.evaluate((input) => input.getBoundingClientRect().bottom)).toBeLessThan(0)
  const name = await last.locator('b').first().innerText()
  await last.locator('.main-tap').tap()
  await field.waitFor({ state: 'detached' })
  const renewed: (string | undefined)[] = []
  // Notes the `type` of each search sent from now on. Only the tab that is shown may be renewed on
  // the way back, so a single entry is expected.
  page.on('request', (request) => request.url().endsWith('/api/search') && renewed.push(/type=\d/.exec(request.postData() ?? '')?.[0]))
  await page.goBack()
  await top.getByText(name).waitFor()
  await expect.poll(() => renewed).toEqual(['type=4'])
  expect(await place()).toBe(before)
  expect(await top.getByRole('tab', { selected: true }).innerText()).toBe('机构')

  await page.goBack()
  await top.getByRole('button', { name: '输入关键字搜索' }).tap()
  // The word searched before is now offered as a button, and one tap is enough to search for it
  // again.
  await top.getByRole('button', { name: '光子', exact: true }).tap()
  await top.getByText('已售').first().waitFor()
})

it('a floating campaign can be closed also where the page is too short to scroll', async () => {
  const page = await app.phone()
  const campaign = { is_show: true, image: 'static/raffle/icon-raffle-pop-search.png', url: '/pages/index/raffle?id=1', title: '转一转' }
  // Set before the page is opened, so that its first request already gets this campaign, whatever
  // the server has to offer.
  await page.route('**/api/get_global_window*', (route) => route.fulfill({ json: { code: 0, data: campaign } }))
  await page.goto(`${app.url}/pagesC/search/index`)
  const picture = onTop(page).getByRole('button', { name: '转一转' })
  await picture.waitFor()
  await onTop(page).getByRole('button', { name: '关闭' }).tap()
  await picture.waitFor({ state: 'detached' })
})
