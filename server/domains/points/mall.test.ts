/*
 * Plays exchanges in the mall against a test server, from a balance that is too small up to the
 * record of a parcel on its way. Requests go through the endpoints, while Dewbit and clinic
 * purchases are put straight into the server's world. Time moves through server.pass, so the order
 * of steps in a test matters.
 */
import { expect, it } from 'vitest'
import { bookDewbit, dewbitOf } from '../../records/dewbit'
import { treatmentOrders } from '../../records/goods-orders'
import { clinicOffers } from '../../records/offers'
import { takePayment } from '../../records/orders'
import { testServer, type TestServer } from '../../testing'
import { mallGoods } from './mall-goods'

const member = 60
const day = 24 * 60 * 60 * 1000
/** For everybody, and for a new user's first purchase. */
const [scoops, firstOrder] = [5, 37]
const receiver = { user_name: '林小满', user_phone: '13800138001', province_id: 350000, city_id: 350200, detailAddress: '湖滨南路 88 号' }

const check = async (server: TestServer, id: number) => (await server.post('/mall/checkgoods', { id }, member)).code
const exchange = (server: TestServer, goods_id: number, change = {}) => server.post('/mall/setorder', { goods_id, ...receiver, ...change }, member)

function buy(server: TestServer) {
  const order = treatmentOrders.place(server.world, { user_id: member, offer: clinicOffers(server.world, 1)[0]!, phone: '13800138060' })
  takePayment(server.world, order)
  // The clock moves on ten seconds after the payment, before the caller asks the mall again.
  server.pass(10_000)
}

it('sends a goods for the Dewbit that somebody has', async () => {
  const server = testServer()
  expect(await check(server, scoops)).toBe(214)
  expect((await exchange(server, scoops)).code).not.toBe(0)
  bookDewbit(server.world, member, 200, '每日签到')
  // The number is read before the exchange, because the exchange lowers the stock by one.
  const stock = mallGoods(server.world).find(scoops)!.stock

  expect(await check(server, scoops)).toBe(0)
  expect((await exchange(server, scoops, { city_id: 1 })).message).toBe('请选择所在地区')
  const { data } = await exchange(server, scoops)
  // 200 Dewbit were booked and 80 remain, so the scoops cost 120. The attempt with a wrong city
  // took nothing.
  expect([dewbitOf(server.world, member), mallGoods(server.world).find(scoops)!.stock]).toEqual([80, stock - 1])
  const record = (as: number) => server.get('/mall/orderdetail', { id: data.id }, as)
  expect((await record(member)).data).toMatchObject({ user_address: '福建省 厦门市 湖滨南路 88 号', express: { status: 0 } })
  server.pass(10 * 60_000)
  expect((await record(member)).data).toMatchObject({ express: { status: 1, express_no: expect.stringMatching(/^SF/) } })
  expect((await record(1)).code).not.toBe(0)
})

it('keeps what is for first purchases to new customers, once', async () => {
  const server = testServer()
  bookDewbit(server.world, member, 2000, '每日签到')
  // 2000 Dewbit are there, so this refusal comes from the missing purchase and not from the
  // balance.
  expect(await check(server, firstOrder)).toBe(211)
  buy(server)
  expect(await check(server, firstOrder)).toBe(0)
  expect((await exchange(server, firstOrder)).code).toBe(0)
  // The one exchange for newcomers is used up, which has a code of its own.
  expect(await check(server, firstOrder)).toBe(212)

  const later = testServer()
  buy(later)
  later.pass(40 * day)
  // The purchase lies 40 days back here, and the answer is 213 instead of 0.
  expect(await check(later, firstOrder)).toBe(213)
})
