import { afterAll, beforeAll, expect, it } from 'vitest'
import { member, onTop, startApp, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

it('a new address is written by the keyboard alone, and each sheet gives the focus back', async () => {
  const page = await app.openAs(member, '/pagesB/set/add-address')
  const { keyboard } = page
  const focused = page.locator(':focus')

  await onTop(page).getByLabel('收货人').focus()
  await keyboard.insertText('李明')
  await keyboard.press('Tab')
  await keyboard.press('Tab')
  await keyboard.type('13800138001')
  const region = onTop(page).getByRole('button', { name: /^选择地区/ })
  await region.focus()
  await keyboard.press('Enter')

  await page.getByRole('listbox', { name: '省份' }).focus()
  await keyboard.press('ArrowDown')
  await keyboard.press('ArrowDown')
  const province = page.getByRole('option', { selected: true }).first()
  const chosen = await province.innerText()
  await page.getByRole('dialog').getByText('确认').focus()
  await keyboard.press('Enter')
  await onTop(page).getByText(`${chosen}/`).waitFor()
  await expect.poll(() => focused.innerText()).toContain(chosen)

  await onTop(page).getByLabel('详细地址').focus()
  await keyboard.type('88')
  await onTop(page).getByRole('button', { name: '保存' }).focus()
  const saved = page.waitForResponse('**/api/receiver/set')
  await keyboard.press('Enter')
  expect(await (await saved).json()).toMatchObject({ code: 0 })
})

it('pictures are turned by keys, also when they are opened again', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=1')
  const viewer = page.getByRole('dialog', { name: '查看图片' })
  await onTop(page).getByRole('button', { name: '查看大图' }).first().focus()
  for (let time = 0; time < 2; time++) {
    await page.keyboard.press('Enter')
    await viewer.getByRole('button', { name: '下一张' }).focus()
    await page.keyboard.press('Enter')
    await viewer.getByRole('status').getByText('2 / ').waitFor()
    await page.keyboard.press('Escape')
    await page.locator(':focus').and(page.getByLabel('查看大图')).waitFor()
  }
})

it('whoever deletes a chat by keys goes on at the next one', async () => {
  const page = await app.openAs(member, '/pages/notice/notice')
  await onTop(page).getByRole('tab', { name: '私信' }).press('Enter')
  const next = onTop(page).locator('.item').nth(1)
  const words = await next.innerText()
  await onTop(page).getByRole('button', { name: '删除聊天' }).first().press('Enter')
  await expect.poll(() => page.locator(':focus').innerText()).toBe(words)
})

it('whoever passes by the suggestions for a field gets to the next one', async () => {
  const page = await app.openAs('13800138002', '/pagesB/intent-client/add-intent')
  const field = (name: string) => onTop(page).getByRole('textbox', { name })
  const isFocused = (name: string) => field(name).evaluate((field) => field === document.activeElement)
  const suggestion = onTop(page).getByRole('list', { name: '意向项目的建议' }).getByRole('button').first()
  await field('意向项目').focus()
  await page.keyboard.insertText('光子')
  await suggestion.waitFor()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  expect(await suggestion.evaluate((button) => button === document.activeElement)).toBe(true)
  await page.keyboard.press('Tab')
  await expect.poll(() => isFocused('意向备注')).toBe(true)
  await page.keyboard.press('Shift+Tab')
  await suggestion.waitFor()
  await field('意向机构').tap()
  await expect.poll(() => isFocused('意向机构')).toBe(true)
})

it('a page that a link opened is read on by keys', async () => {
  const page = await app.open('/pages/goods/goods?id=1')
  await onTop(page).getByText('立即购买').waitFor()
  const area = page.locator('.scroller:focus')
  await area.waitFor()
  await page.keyboard.press('PageDown')
  await expect.poll(() => area.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0)
})
