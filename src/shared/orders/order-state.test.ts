/*
 * Checks how the state code, the time since an order was placed and the server's clock decide its
 * text and its actions. Times are minutes added to one fixed creation time, so no test has to
 * wait. What hearServerTime sets stays for the tests after it and ends the three hours of
 * allowance for a wrong phone clock, so the cases that count on this allowance have to run before
 * it.
 */
import { expect, it } from 'vitest'
import { hearServerTime } from '@/api/server-time'
import { timeOf } from '@/shared/time/dates'
import { actionsOf, tipAt } from './order-state'

const created = '2026-05-20 10:00:00'
const minutesLater = (minutes: number) => timeOf(created) + minutes * 60_000

it.each([
  ['待使用', 3, undefined],
  ['已使用', 10, undefined],
  ['订单已关闭', -1, undefined],
  ['订单已关闭', 97, undefined],
  ['超时未支付', -2, undefined],
  ['退款中', -4, 1],
  ['已退款', -4, 2],
  ['已退款', -4, undefined],
  ['', 55, undefined],
])('reads "%s" in state %i with refund %s', (stateTip, order_status, refund_status) => {
  const refund = refund_status ? { refund_status } : null
  // 500 minutes are beyond the limit of an unpaid order, but stateAt changes no other state, so
  // these codes keep their own text.
  expect(tipAt({ order_status, created_at: created, refund }, minutesLater(500)).stateTip).toBe(stateTip)
})

it.each([
  [10, '剩余付款时间50分钟'],
  [55, '剩余付款时间05分钟'],
  [59.5, '剩余付款时间00分钟'],
  [0, '剩余付款时间59分钟'],
  [-5, '剩余付款时间59分钟'], // the phone's clock is behind
  [60, '待付款'], // whether it is closed only the server knows
  [3 * 60, '待付款'], // the phone's clock may be two hours ahead
  [24 * 60, '超时未支付'],
])('%d minutes after it was placed an unpaid order reads "%s"', (minutes, stateTip) => {
  // Without the server's time an order expires after its hour and three more, at 240 minutes, so
  // at 180 it still waits. At 59.5 the half minute left is floored to 00; at -5 the 65 minutes
  // left are capped at 59.
  expect(tipAt({ order_status: 0, created_at: created }, minutesLater(minutes)).stateTip).toBe(stateTip)
})

it('one whose hour is over by the server’s own clock can’t be paid any more', () => {
  hearServerTime('Wed, 20 May 2026 03:00:00 GMT')
  expect([59, 60].map((minutes) => tipAt({ order_status: 0, created_at: created }, minutesLater(minutes)).stateTip)).toEqual([
    '剩余付款时间01分钟',
    '超时未支付',
  ])
})

it('an unpaid order without a readable time waits for its payment', () => {
  expect(tipAt({ order_status: 0, created_at: '' }, minutesLater(0)).stateTip).toBe('待付款')
})

it.each([
  ['an unpaid order', { order_status: 0, is_comment: 1 }, ['pay'], ['pay']],
  ['a paid one', { order_status: 3, is_comment: 1 }, ['call'], ['call']],
  ['a used one', { order_status: 10, is_comment: 0 }, ['buyAgain', 'review'], ['review']],
  ['a closed one', { order_status: -1, is_comment: 1 }, ['buyAgain'], []],
  ['one of a shop that closed it', { order_status: 97, is_comment: 1 }, ['buyAgain'], []],
  ['one given back', { order_status: -4, is_comment: 1 }, ['buyAgain'], []],
  ['goods no longer on sale', { order_status: -2, is_comment: 1, canBuyInfo: { status: 0, msg: '商品已下架' } }, [], []],
])('%s offers what fits its state', (_case, order, anywhere, amongThoseToReview) => {
  const record = { canBuyInfo: { status: 1, msg: '' }, ...order }
  expect(actionsOf(record)).toEqual(anywhere)
  // toReview takes away buyAgain alone: the used order goes from two actions to one, the unpaid
  // order keeps its payment.
  expect(actionsOf(record, { toReview: true })).toEqual(amongThoseToReview)
})
