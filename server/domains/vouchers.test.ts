/*
 * Checks redemption at a clinic's counter from the outside, for group-buy vouchers and for event
 * sign-ups. The lookup gives the id and code that the redemption needs, so the tests feed one
 * answer into the next request. Every test starts with a fresh server, because a redeemed voucher
 * stays spent.
 */
import { beforeEach, expect, test } from 'vitest'
import { testServer, type TestServer } from '../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const counter = 4
const customer = 1
/** Of the clinic that the person at the counter works for, and of another one. */
const group = { own: 6001, other: 6003 }
const signUp = 88

test('a group-buy voucher is found, redeemed once and then spent', async () => {
  const found = await server.get<{ id: number; verify_code: string; pay_to_hospital: string }>('/company/order_verify_detail', { order_id: group.own }, counter)
  // What is left to pay at the clinic is the group price less the amount paid in advance: 459.00 -
  // 50.00 = 409.00.
  expect(found).toMatchObject({ message: 'Success', data: { goods_name: '三人同行 光子嫩肤单次', reserve_price: '50.00', pay_to_hospital: '409.00' } })

  const redeem = (verify_code: string) => server.post('/company/order_verify', { order_id: found.data.id, verify_code }, counter)
  // The wrong code must fail without spending the voucher, which the next line then redeems.
  expect((await redeem('000')).code).toBe(1)
  expect((await redeem(found.data.verify_code)).message).toBe('验证成功')
  expect((await redeem(found.data.verify_code)).code).toBe(1)
  expect(await server.get('/company/order_verify_detail', { order_id: group.own }, counter)).toMatchObject({ message: 'Error', status_code: { sms: '该核销码已使用' } })
})

test('a sign-up is redeemed with its own fields', async () => {
  // The answer is sent back as it came, so this fails if lookup and redemption ever disagree on
  // the field names.
  const { data } = await server.get<{ activity_id: number; activity_code: string }>('/activity_company/get_write', { activity_id: signUp }, counter)
  expect((await server.post('/activity_company/write_off', data, counter)).message).toBe('验证成功')
})

test.each([
  ['customers', customer, group.own],
  ['the counter of another clinic', counter, group.other],
])('%s redeem nothing', async (_who, userId, order_id) => {
  const { status_code } = await server.get('/company/order_verify_detail', { order_id }, userId)
  expect(status_code).toEqual({ sms: expect.any(String) })
  // The code sent does not matter here: the refusal comes from who is asking, before codes are
  // compared.
  expect((await server.post('/company/order_verify', { order_id, verify_code: '' }, userId)).code).toBe(1)
})
