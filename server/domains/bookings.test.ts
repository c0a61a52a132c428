/*
 * Takes visit bookings through their endpoints: cancelling and deleting, booking under the
 * member's own number, and booking under another one with an SMS code. Each test makes its own
 * server. User 2 starts without bookings, so whatever that user lists later was made by the test.
 */
import { expect, it } from 'vitest'
import { testServer, type TestServer } from '../testing'

it('cancels and then deletes a booking, for whoever made it', async () => {
  const app = testServer()
  const list = async (as: number) => (await app.get('/company/reserve_list', { page: 1, limit: 20 }, as)).data.data
  const booked = (await list(1)).find(({ booking_status }) => booking_status === 1)!
  const query = { pool_id: booked.id }
  expect(await list(2)).toEqual([])

  // The order of calls matters: a stranger is refused, deleting before cancelling is refused,
  // cancelling sets status 2, and only then does deleting remove the row.
  expect((await app.post('/company/reserve/up', query, 2)).code).toBe(1)
  expect((await app.post('/company/reserve/del', query, 1)).message).toBe('请先取消预约')
  expect((await app.post('/company/reserve/up', query, 1)).code).toBe(0)
  expect((await list(1)).find(({ id }) => id === booked.id)).toMatchObject({ booking_status: 2 })
  expect((await app.post('/company/reserve/del', query, 1)).code).toBe(0)
  expect((await list(1)).some(({ id }) => id === booked.id)).toBe(false)
})

const bookingsOf = async (app: TestServer, as: number) => (await app.get('/company/reserve_list', {}, as)).data.data

it('books under the member’s own number without a code', async () => {
  const app = testServer()
  // With reserve_mobile empty the number is taken from the account of user 2, and
  // reserve_change_mobile 0 asks for no proof.
  const visit = { company_id: 2, reserve_name: '周青', reserve_sex: 2, reserve_mobile: '', reserve_change_mobile: 0 }
  expect((await app.post('/company/reserve', visit)).code).toBe(401)
  expect(await app.post('/company/reserve', visit, 2)).toMatchObject({ code: 0, message: '预约成功' })
  expect(await bookingsOf(app, 2)).toEqual([
    { id: expect.any(Number) as number, company_name: '厦门棠见里医疗美容医院', name: '周青', mobile: '13800138002', booking_status: 1 },
  ])
})

it('wants another number to be proved by the code that went there', async () => {
  const app = testServer()
  const mobile = '13900000009'
  // The cache_key names the message that was sent; the booking has to hand it back together with
  // the code.
  const { cache_key } = await app.post('/v1/verify-code/sms', { phone: mobile }, 2)
  const code = app.smsCode()
  const visit = {
    company_id: 2,
    reserve_name: '妈妈',
    reserve_sex: 2,
    reserve_mobile: mobile,
    reserve_change_mobile: 1,
    reserve_cache_key: cache_key,
    reserve_verify_code: code,
  }

  // A wrong code must not use up the right one: the booking further down succeeds with the same
  // key.
  expect(await app.post('/company/reserve', { ...visit, reserve_verify_code: '' }, 2)).toMatchObject({ code: 1, message: '验证码不正确' })
  // Whoever reads the code out gives no login away
  expect((await app.post('/v1/login', { cache_key, verify_code: code })).code).toBe(1)
  expect(await bookingsOf(app, 2)).toEqual([])
  // The answer may get lost: the code is used then
  expect((await app.post('/company/reserve', visit, 2)).code).toBe(0)
  // toMatchObject compares the length of arrays too, so this also shows that exactly one booking
  // was made.
  expect(await bookingsOf(app, 2)).toMatchObject([{ name: '妈妈', mobile }])
})
