/*
 * Runs group buys from order to payment, redemption and refund against a test server that is made
 * anew for each test. Orders are placed and paid directly on the server's world, while codes are
 * redeemed through the clinic's HTTP routes. Moving the clock on brings deadlines about, and the
 * tests then read groups, orders and notifications back from that same world.
 */
import { beforeEach, expect, it } from 'vitest'
import { testServer, type TestServer } from '../testing'
import { groupBuys, groups, groupState } from './group-buys'
import { groupOffer, groupOrders } from './group-orders'
import { notificationsOf } from './notifications'
import { stateOf, takePayment } from './orders'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

/** Two people, at the clinic where `counter` works. */
const groupon_id = 406
const day = 24 * 60 * 60 * 1000
const counter = 4

/**
 * Leaves the order unpaid, so it holds no place yet. A given group decides the group buy, because
 * payment refuses a group that belongs to another one; 0 falls back to 406.
 */
function order(user_id: number, group_id = 0) {
  const { world } = server
  const groupBuy = groupBuys(world).find(groups(world).find(group_id)?.groupon_id ?? groupon_id)!
  return groupOrders.place(world, { user_id, offer: groupOffer(world, groupBuy)!, phone: '13800138001', groupon_id: groupBuy.id, group_id })
}

/**
 * Payment writes the number of the opened group into the order, so the result's `group_id` is no
 * longer 0 and can be handed to the next buyer.
 */
function buy(user_id: number, group_id = 0) {
  const bought = order(user_id, group_id)
  takePayment(server.world, bought)
  return bought
}

/**
 * Looks the code up before using it. A refusal at the lookup comes back as its message, so callers
 * compare text either way.
 */
const redeem = async (order_id: number, as = counter) => {
  const { data, status_code } = await server.get('/company/order_verify_detail', { order_id }, as)
  return data
    ? (await server.post('/company/order_verify', { order_id, verify_code: data.verify_code }, as)).message
    : (status_code as unknown as { sms: string }).sms
}

it('opens a group with the first payment, and completes it with the last: then the codes count, once', async () => {
  const first = buy(20)
  server.pass(3000)
  expect(await redeem(first.id)).toContain('尚未成团')
  const second = buy(21, first.group_id)
  expect(groups(server.world).find(first.group_id)?.member_ids).toEqual([20, 21])
  // Goes past the group's deadline as well: a complete group gets no refund then.
  server.pass(day + 3000)
  expect(await redeem(first.id)).toBe('验证成功')
  expect(await redeem(first.id)).toContain('已核销')
  expect(await redeem(second.id, 21)).toContain('权限')
  expect(await redeem(6003)).toContain('未找到')
})

it('gives the money back to whoever pays for a place that somebody else took meanwhile, and says so', async () => {
  const { group_id } = buy(20)
  // Placed while one of two places is free, but paid only after user 21 has filled it.
  const late = order(22, group_id)
  buy(21, group_id)
  takePayment(server.world, late)
  expect(late.refund?.reason).toBe('该团已满员')
  expect(groups(server.world).find(group_id)?.member_ids).toEqual([20, 21])
  server.pass(5000)
  await server.get('/config')
  expect(notificationsOf(server.world, 22)[0]?.content).toMatch(/退款 ¥\d+ 已原路退回：该团已满员/)
})

it('keeps the place of whoever paid at the second attempt, also when the first one runs out', async () => {
  const needsMore = 5003
  // Never paid, so when it is dropped it must not remove the member whom the second order brought
  // in.
  order(21, needsMore)
  buy(21, needsMore)
  server.pass(61 * 60_000)
  await server.get('/config')
  expect(groups(server.world).find(needsMore)?.member_ids).toEqual([15, 51, 21])
})

it('gives everybody their money back when the group stays too small', async () => {
  const { group_id, ...first } = buy(20)
  // A group lasts a day at most, and an end equal to the present counts as over: one member of two
  // gives state 2.
  server.pass(day)
  await server.get('/config')
  // `first` is a copy made by the destructuring, so the refund has to be read from the stored
  // order.
  const kept = groupOrders.find(server.world, 20, first.id)!
  expect([kept.refund?.reason, stateOf(server.world, kept)]).toEqual(['拼团人数不足', -4])
  expect(groupState(server.world, groups(server.world).find(group_id)!)).toBe(2)
})
