import { expect, it } from 'vitest'
import { testServer } from '../testing'

interface Row {
  id: number
  booking_status: number
}

it('cancels and then deletes a booking, for whoever made it', async () => {
  const app = testServer()
  const list = async (as: number) => (await app.get<{ data: Row[] }>('/company/reserve_list', { page: 1, limit: 20 }, as)).data.data
  const booked = (await list(1)).find(({ booking_status }) => booking_status === 1)!
  const query = { pool_id: booked.id }
  expect(await list(2)).toEqual([])

  expect((await app.post('/company/reserve/up', query, 2)).code).toBe(1)
  expect((await app.post('/company/reserve/del', query, 1)).message).toBe('请先取消预约')
  expect((await app.post('/company/reserve/up', query, 1)).code).toBe(0)
  expect((await list(1)).find(({ id }) => id === booked.id)).toMatchObject({ booking_status: 2 })
  expect((await app.post('/company/reserve/del', query, 1)).code).toBe(0)
  expect((await list(1)).some(({ id }) => id === booked.id)).toBe(false)
})
