/*
 * Drives the coupon and gift pack endpoints over requests, the way the app calls them. Each test
 * starts a server of its own, so claimed coupons, settled orders and passed days stay within that
 * test. Most checks compare coupon numbers with fixed lists, which depend on the coupons a new
 * world starts with: whoever changes those must work out these lists again.
 */
import { expect, it } from 'vitest'
import { createAccount } from '../../records/accounts'
import { dewbitOf } from '../../records/dewbit'
import { treatments } from '../../records/treatments'
import { testServer } from '../../testing'

const member = 1
const day = 24 * 60 * 60 * 1000
/** A course of three at the first clinic, for 1880.00. */
const order = { platform: 1, goods_id: 1, amount: '190.00', limit: 100 }

it('sorts a customer’s coupons by whether they lower this order', async () => {
  const server = testServer()
  const usable = await server.get('/coupon/listforuser', order, member)
  expect(usable.data.data.map(({ coupon_id }) => coupon_id)).toEqual([2, 4, 11])

  // the single session costs 680.00, with a deposit that a larger coupon would use up
  const single = await server.get('/coupon/listforuser', { ...order, amount: '70.00' }, member)
  // The amount picks the offer: 70.00 is the deposit of the single session, 190.00 that of the
  // course, so the same goods give another list.
  expect(single.data.data.map(({ coupon_id }) => coupon_id)).toEqual([11])

  // `cannot` asks for the other half of the same split, the coupons that do not lower this order.
  const others = await server.get('/coupon/listforuser', { ...order, cannot: 1 }, member)
  // A coupon that is good but does not fit comes with an empty state, which is falsy. The one
  // state still allowed is 8, not yet begun.
  expect(others.data.data.every(({ use_status }) => !use_status || use_status.value === 8)).toBe(true)
})

it('knows which SKU is meant when two have the same deposit', async () => {
  const server = testServer()
  // With one deposit for all SKUs the amount no longer tells them apart, so the SKU that was
  // settled last has to decide.
  for (const sku of treatments(server.world).find(1)?.skus ?? []) sku.reserve_price = { a: '190.00' }
  const usable = async () => (await server.get('/coupon/listforuser', order, member)).data.data.map(({ coupon_id }) => coupon_id)
  const settle = (sku: number) => server.post('/order_settle', { goods_id: [{ id: 1, sku, num: 1 }] }, member)
  await settle(1001)
  const single = await usable()
  await settle(1002)
  expect(await usable()).not.toEqual(single)
})

it('gives one copy of a coupon to each customer', async () => {
  const server = testServer()
  const claimable = async () => (await server.get('/coupon/listforgood', { ...order, no_get: 1 }, member)).data.data.map(({ coupon_id }) => coupon_id)
  expect(await claimable()).toEqual([5])
  expect((await server.post('/coupon/draw', { coupon_id: 5 }, member)).code).toBe(0)
  // The second draw is refused because the member now holds a copy, and the coupon also leaves the
  // claimable list.
  expect((await server.post('/coupon/draw', { coupon_id: 5 }, member)).code).not.toBe(0)
  expect(await claimable()).toEqual([])
})

it('counts what can still be used, and files the rest under its state', async () => {
  const server = testServer()
  const filed = async (use_status: number) => (await server.get('/coupon/listforuser', { use_status, limit: 100 }, member)).data.data
  const count = async () => (await server.get('/coupon/listforuser', { prepare: 1 }, member)).data.platform[0]?.count
  expect((await filed(1)).map(({ id }) => id)).toEqual([1, 9, 11, 14, 19])
  // Rows and count measure different things: `filed(1)` lists used coupons, while the count takes
  // those of the first platform that are usable now or begin later.
  expect(await count()).toBe(7)

  const over = await filed(9)
  // Moving the clock is enough to change states, since they are worked out again for each reply.
  server.pass(30 * day)
  expect((await filed(9)).length).toBeGreaterThan(over.length)
  expect(await count()).toBeLessThan(7)
})

it('gives the pack to new members, once, with the coupons that they lack', async () => {
  const server = testServer()
  const { id } = createAccount(server.world, '13900000001')
  const own = async () => (await server.get('/coupon/listforuser', { limit: 100, platform: 1 }, id)).data.data.map(({ coupon_id }) => coupon_id)
  const take = (as: number) => server.post('/giftpackage/getall', { id: 1, source: 'app' }, as)
  // Coupon 1 is drawn before the pack is taken, so the list below shows that the pack adds coupon
  // 3 and no second copy of 1.
  await server.post('/coupon/draw', { coupon_id: 1 }, id)

  expect((await take(id)).code).toBe(0)
  expect(await own()).toEqual([1, 3])
  expect(dewbitOf(server.world, id)).toBe(200)
  expect(await take(id)).toMatchObject({ code: 1, message: '您已经领取过新人礼包' })
  expect((await take(2)).message).toBe('新人礼包只能在注册后30天内领取')
})
