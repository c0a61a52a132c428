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
  expect(await (await saved).json()).toMatchObject({ status_code: 0 })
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
