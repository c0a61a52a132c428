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
