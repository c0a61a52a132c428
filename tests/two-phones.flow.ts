import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { button, member, onTop, startApp, titled, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const partner = '13800138002'
const field = (page: Page, name: string) => onTop(page).getByLabel(name, { exact: true })

it('a client keeps the ID number and what another phone has saved, whoever reloads and writes on', async () => {
  const open = async () => {
    const page = await app.openAs(partner, '/pagesB/intent-client/edit-client?id=1')
    await expect.poll(() => field(page, '姓名').inputValue()).not.toBe('')
    return page
  }
  const save = async (page: Page) => {
    const saved = page.waitForRequest('**/customer/edit')
    await button(page, '保存信息').tap()
    return (await saved).postData()
  }
  const first = await open()
  await field(first, '身份证号').fill('350203199001011234')
  await field(first, 'QQ').fill('10086')
  await save(first)

  const [old, other] = [await open(), await open()]
  await field(old, '客户备注').fill('怕疼')
  await field(old, 'QQ').fill('')
  await old.reload()
  await field(other, '职业').fill('舞蹈老师')
  await save(other)
  await expect.poll(() => field(old, '客户备注').inputValue()).toBe('怕疼')
  expect(await save(old)).toMatch(/350203199001011234/)

  const after = await open()
  expect(await Promise.all(['身份证号', '客户备注', '职业', 'QQ'].map((name) => field(after, name).inputValue()))).toEqual([
    '350203199001011234',
    '怕疼',
    '舞蹈老师',
    '',
  ])
})

it('a new name on one phone is there on the other, and a signature written there leaves it alone', async () => {
  const other = await app.openAs(member, '/pages/user/user')
  const open = () => app.openAs(member, '/pagesB/set/person-mesg')
  const [page, late] = [await open(), await open()]
  await field(late, '签名').fill('慢慢来')
  await field(page, '昵称').fill('林小禾')
  await button(page, '保存').tap()
  await page.getByText('保存成功').waitFor()
  await button(late, '保存').tap()
  await late.getByText('保存成功').waitFor()

  await other.locator('.tab-bar').getByRole('button', { name: '消息' }).tap()
  await other.locator('.tab-bar').getByRole('button', { name: '我的' }).tap()
  await titled(other, '林小禾')
  await late.goto(`${app.url}/pagesB/set/person-mesg`)
  await expect.poll(() => Promise.all(['昵称', '签名'].map((name) => field(late, name).inputValue()))).toEqual(['林小禾', '慢慢来'])
})
