/*
 * Checks event sign-ups over the server's own endpoints: redeeming at the counter, refusing
 * customers, and signing up, giving back and signing up again. Each test gets a fresh server, so a
 * code spent in one is unspent in the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { testServer, type TestServer } from '../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const counter = 4
const customer = 1
const signUp = { activity_id: 88 }

test('a sign-up is found and redeemed once', async () => {
  const { data } = await server.get('/activity_company/get_write', signUp, counter)
  const redeem = (activity_code: string) => server.post('/activity_company/write_off', { ...signUp, activity_code }, counter)
  // A wrong code must leave the sign-up open, or the right one on the next line would fail.
  expect((await redeem('000')).code).toBe(1)
  expect((await redeem(data.activity_code)).message).toBe('验证成功')
  expect((await redeem(data.activity_code)).code).toBe(1)
})

test('customers redeem nothing', async () => {
  expect((await server.get('/activity_company/get_write', signUp, customer)).status_code).toEqual({ sms: expect.any(String) as string })
  expect((await server.post('/activity_company/write_off', { ...signUp, activity_code: '' }, customer)).code).toBe(1)
})

test('whoever signs up for an event finds its code among the bookings, and gives it back with them', async () => {
  const apply = async (as = 60) => (await server.post('/activity_company/user_apply', { activity_id: 3 }, as)).message
  const booked = async () => (await server.get('/company/reserve_list', {}, 60)).data.data[0]!
  expect([await apply(), await apply()]).toEqual(['报名成功', '您已报名该活动'])
  const { id, activity_id } = await booked()
  expect(activity_id).toBeGreaterThan(0)

  // Giving the booking back has to remove the sign-up too: otherwise the next apply would still be
  // refused as a duplicate.
  await server.post('/company/reserve/up', { pool_id: id }, 60)
  expect((await booked()).activity_id).toBeUndefined()
  expect(await apply()).toBe('报名成功')
  // Person 61 has not signed up before, so only the event's end can be the reason for this
  // refusal.
  server.pass(21 * 24 * 3600_000)
  expect(await apply(61)).toBe('活动已结束')
})
