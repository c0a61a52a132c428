/*
 * Checks the simulated outside services together with the records that the rest of the server
 * reads. Each test has the outside service issue or take something, then looks at what the server
 * makes of it: an identity token, a one-tap token, a payment or a text message. Each builds its
 * own server with the simulated endpoints added.
 */
import { expect, test, vi } from 'vitest'
import { identityOfToken, numberOfOneTapToken, type SocialIdentity } from '../records/identities'
import { newPayment } from '../records/payments'
import { deliverSms } from '../records/short-messages'
import { testServer } from '../testing'
import { simulated } from './simulated'

test('an identity counts only with the token that its provider issued, and for half an hour', async () => {
  const server = testServer(simulated)
  const { data } = await server.simulated<SocialIdentity & { provider_token: string }>('identity', { type: 'weixin', person: '1' })
  expect(identityOfToken(server.world, data.provider_token)).toMatchObject({ type: 'weixin', open_id: 'weixin-1', unionid: 'union-1' })
  // The open id is no substitute for the token, although both came in the same answer.
  expect(identityOfToken(server.world, 'weixin-1')).toBeUndefined()
  server.pass(30 * 60 * 1000)
  expect(identityOfToken(server.world, data.provider_token)).toBeUndefined()
})

test('every new person is somebody else', async () => {
  const server = testServer(simulated)
  // Asking for the person 'new' twice with otherwise equal requests has to give two different open
  // ids.
  const one = await server.simulated<SocialIdentity>('identity', { type: 'qq', person: 'new' })
  const other = await server.simulated<SocialIdentity>('identity', { type: 'qq', person: 'new' })
  expect(one.data.open_id).not.toBe(other.data.open_id)
})

test('a one-tap token tells its number once', async () => {
  const server = testServer(simulated)
  const { data } = await server.simulated<{ token: string }>('one-tap', { mobile: '13800138001' })
  // The array is filled from left to right: the first call gets the number and spends the token,
  // the second gets an empty text.
  expect([numberOfOneTapToken(server.world, data.token), numberOfOneTapToken(server.world, data.token)]).toEqual(['13800138001', ''])
})

test.each(['wxpay', 'alipay'] as const)('%s takes the money once, and only with its own order info', async (provider) => {
  const server = testServer(simulated)
  const onPaid = vi.fn()
  const order_info = newPayment(server.world, provider, { title: '光子嫩肤', amount: 70, onPaid })
  // Paying through the other provider comes first, to show that the failed try neither takes the
  // bill nor calls onPaid.
  expect((await server.simulated('pay', { provider: provider === 'wxpay' ? 'alipay' : 'wxpay', order_info })).code).not.toBe(0)
  // Reading the bill must not take it either, since the payment two steps later still has to go
  // through.
  expect((await server.simulated('bill', { provider, order_info })).data).toEqual({ title: '光子嫩肤', amount: 70 })
  expect(onPaid).not.toHaveBeenCalled()
  expect((await server.simulated('pay', { provider, order_info })).code).toBe(0)
  // The second payment is refused, and the count below shows that the order was not told twice.
  expect((await server.simulated('pay', { provider, order_info })).code).not.toBe(0)
  expect(onPaid).toHaveBeenCalledTimes(1)
})

test('messages come newest first', async () => {
  const server = testServer(simulated)
  // Both go to the same number and differ only in their text, so the order of the answer can be
  // read from the texts.
  deliverSms(server.world, '13800138001', '验证码 11111')
  deliverSms(server.world, '13800138001', '验证码 22222')
  const { data } = await server.simulated<{ text: string }[]>('messages', {})
  expect(data.map(({ text }) => text)).toEqual(['验证码 22222', '验证码 11111'])
})
