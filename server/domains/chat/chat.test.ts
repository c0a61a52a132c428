import { expect, it } from 'vitest'
import { testServer } from '../../testing'

interface Opened {
  id: number
}
interface Conversations {
  data: { id: number; service_info: { name: string }; user_no_read_count: number }[]
}

it('opens one chat for each partner, and shows it to its user alone', async () => {
  const app = testServer()
  const [user, other] = [1, 2]
  const open = async (data: Record<string, unknown>, as = user) => (await app.post<Opened>('/csmsg/create', data, as)).data.id
  const clinic = await open({ type: 1, company_id: 20 })
  expect(await open({ type: 1, company_id: 20 })).toBe(clinic)
  expect(await open({ type: 1, company_id: 20 }, other)).not.toBe(clinic)
  expect(await open({ type: 0 })).not.toBe(clinic)

  const [latest] = (await app.get<Conversations>('/csmsg/list', {}, user)).data.data
  expect(latest).toMatchObject({ id: clinic, user_no_read_count: 1 })
  expect((await app.get('/csmsg/detail', { id: clinic }, user)).data).toMatchObject({ type: { key: 'COMPANY' }, company_id: 20 })
  expect((await app.get('/csmsg/detail', { id: clinic }, other)).status_code).toBe(1)
})

it.each([{ type: 1, company_id: 999 }, { type: 2 }, { type: 7 }, {}])('opens no chat with nobody: %o', async (data) => {
  expect((await testServer().post('/csmsg/create', data, 1)).status_code).toBe(1)
})
