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
  const { data } = await server.get<{ activity_code: string }>('/activity_company/get_write', signUp, counter)
  const redeem = (activity_code: string) => server.post('/activity_company/write_off', { ...signUp, activity_code }, counter)
  expect((await redeem('000')).code).toBe(1)
  expect((await redeem(data.activity_code)).message).toBe('验证成功')
  expect((await redeem(data.activity_code)).code).toBe(1)
})

test('customers redeem nothing', async () => {
  expect((await server.get('/activity_company/get_write', signUp, customer)).status_code).toEqual({ sms: expect.any(String) as string })
  expect((await server.post('/activity_company/write_off', { ...signUp, activity_code: '' }, customer)).code).toBe(1)
})
