import { effectScope, ref, type EffectScope } from 'vue'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { isAwaited, useAwaitedPayments } from './awaited-payments'
import { campaignPayment, usePayment, type PaymentOptions } from './use-payment'

const { pay, msg, alert } = vi.hoisted(() => ({ pay: vi.fn(), msg: vi.fn(), alert: vi.fn() }))
const shown = ref(true)
vi.mock('@/phone/payment', () => ({ pay }))
vi.mock('@/runtime/feedback', () => ({ msg, alert, showLoading: vi.fn(), hideLoading: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown }) }))

const reply = (body: object) => ({ data: { message: '', data: 'order info', ...body } })
const state = (is_pay: number, beside = {}) => ({ data: { data: { is_pay, ...beside } } })
const announce = vi.fn()
const readOrder = vi.fn()
const onPaid = vi.fn()
const order = { id: 7, tabType: 0 }

let scope: EffectScope
const payment = (options: Partial<PaymentOptions> = {}) => scope.run(() => usePayment({ order, announce, readOrder, onPaid, ...options }))!
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  shown.value = true
  scope = effectScope()
  announce.mockResolvedValue(reply({}))
  pay.mockResolvedValue('success')
  readOrder.mockResolvedValue(state(0))
})
afterEach(() => scope.stop())

it('starts one payment for two quick taps', async () => {
  const { confirm, changePayType } = payment()
  changePayType(2)
  await Promise.all([confirm(), confirm()])
  expect(announce).toHaveBeenCalledExactlyOnceWith(2)
  expect(pay).toHaveBeenCalledExactlyOnceWith('alipay', 'order info')
})

it.each([
  ['the person cancelled', () => pay.mockResolvedValue('cancel'), () => expect(msg).toHaveBeenCalledWith('支付失败')],
  [
    'the server refused',
    () => announce.mockResolvedValue(reply({ message: 'Error', status_code: 4010 })),
    () => expect(alert.mock.calls[0]?.[0].text).toBe('4010'),
  ],
  [
    'the server answered without a payment order',
    () => announce.mockResolvedValue(reply({ message: '订单不存在', data: null })),
    () => expect(alert.mock.calls[0]?.[0].title).toBe('订单不存在'),
  ],
  ['no answer came', () => announce.mockRejectedValue({}), () => expect(msg).toHaveBeenCalled()],
])('says so and frees the button when %s', async (_case, prepare, check) => {
  prepare()
  const paying = payment()
  await paying.confirm()
  check()
  expect(paying.isDouble).toBe(1)
  expect(onPaid).not.toHaveBeenCalled()
})

it('polls through failures until the order reads as paid, and opens the result once', async () => {
  readOrder.mockRejectedValueOnce({}).mockResolvedValueOnce(state(0))
  readOrder.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 4000, state(1))))
  const paying = payment()
  await paying.confirm()
  expect(paying.waitsFor).toBe('正在确认支付结果')
  await seconds(30)
  expect(onPaid).toHaveBeenCalledExactlyOnceWith(7, 'paid')
  expect(msg).toHaveBeenCalledExactlyOnceWith('支付成功', 2000, false, 'success')
  expect(paying.isDouble).toBe(0)
})

describe('an order that was paid all the same', () => {
  it.each([
    ['the provider’s answer got lost', () => pay.mockResolvedValue('failure')],
    ['another window was faster', () => announce.mockResolvedValue(reply({ message: 'Error', status_code: 4009 }))],
  ])('is shown, and no failure told, when %s', async (_case, prepare) => {
    prepare()
    readOrder.mockResolvedValue(state(1))
    await payment().confirm()
    expect(onPaid).toHaveBeenCalledOnce()
    expect(alert).not.toHaveBeenCalled()
    expect(msg).not.toHaveBeenCalledWith('支付失败')
  })

  it('is shown when the server hears of it a little later', async () => {
    pay.mockResolvedValue('failure')
    await payment().confirm()
    readOrder.mockResolvedValue(state(1))
    await seconds(3)
    expect(onPaid).toHaveBeenCalledOnce()
  })

  it('is not paid a second time by an endpoint that creates an order for each payment', async () => {
    const created = (order_id: number) => reply({ code: 0, data: { order_id, pay_data: `bill ${order_id}` } })
    announce.mockResolvedValueOnce(created(1)).mockResolvedValueOnce(created(2))
    pay.mockResolvedValue('cancel')
    const { confirm } = payment({ order: undefined, isRefused: campaignPayment.isRefused })
    await confirm()
    await confirm()
    expect(pay.mock.calls).toEqual([
      ['wxpay', 'bill 1'],
      ['wxpay', 'bill 2'],
    ])
    readOrder.mockResolvedValue(state(1))
    await confirm()
    expect(announce).toHaveBeenCalledTimes(2)
    expect(onPaid).toHaveBeenCalledExactlyOnceWith(2, 'paid')
  })
})

it('calls no payment a success whose money goes back', async () => {
  readOrder.mockResolvedValue(state(1, { order_status: -4, note: '已抢光' }))
  await payment().confirm()
  await seconds(3)
  expect(onPaid).toHaveBeenCalledExactlyOnceWith(7, 'returned')
  expect(msg.mock.calls).toEqual([['已抢光，款项将原路退回', 2500]])
})

it('leaves the question to the page below when it is closed before the server knows', async () => {
  await payment().confirm()
  scope.stop()
  await seconds(30)
  expect(readOrder).not.toHaveBeenCalled()
  expect(isAwaited(order)).toBe(true)

  scope = effectScope()
  const onKnown = vi.fn()
  scope.run(() => useAwaitedPayments(onKnown))
  await seconds(3)
  expect(onKnown).not.toHaveBeenCalled()
  readOrder.mockResolvedValue(state(1))
  await seconds(30)
  expect(onKnown).toHaveBeenCalledOnce()
  expect(isAwaited(order)).toBe(false)
})
