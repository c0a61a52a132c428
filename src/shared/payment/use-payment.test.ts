import { createPinia, setActivePinia } from 'pinia'
import { effectScope, ref, type EffectScope } from 'vue'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { isAwaited, useAwaitedPayments } from './awaited-payments'
import { useSession } from '@/store/session'
import { campaignPayment, usePayment, type PaymentOptions } from './use-payment'

const { pay, msg, alert } = vi.hoisted(() => ({ pay: vi.fn(), msg: vi.fn(), alert: vi.fn() }))
const shown = ref(true)
vi.mock('@/phone/payment', () => ({ pay }))
vi.mock('@/runtime/feedback', () => ({ msg, alert, showLoading: vi.fn(), hideLoading: vi.fn() }))
const { redirect, push } = vi.hoisted(() => ({ redirect: vi.fn(), push: vi.fn() }))
vi.mock('@/runtime/navigation', () => ({ push }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown, redirect }) }))

const reply = (body: object) => ({ data: { message: '', data: 'order info', ...body } })
const state = (is_pay: number, beside = {}) => ({ data: { data: { is_pay, ...beside } } })
const announce = vi.fn()
const readOrder = vi.fn()
const result = vi.fn()
const order = { id: 7, tabType: 0 }

let scope: EffectScope
const payment = (options: Partial<PaymentOptions> = {}) => scope.run(() => usePayment({ order, announce, readOrder, result, ...options }))!
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  shown.value = true
  scope = effectScope()
  announce.mockResolvedValue(reply({}))
  pay.mockResolvedValue('success')
  result.mockReturnValue(['/result'])
  setActivePinia(createPinia())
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
  expect(result).not.toHaveBeenCalled()
})

it('polls through failures until the order reads as paid, and opens the result once', async () => {
  readOrder.mockRejectedValueOnce({}).mockResolvedValueOnce(state(0))
  readOrder.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 4000, state(1))))
  const paying = payment()
  await paying.confirm()
  expect(paying.waitsFor).toBe('正在确认支付结果')
  await seconds(30)
  expect(result).toHaveBeenCalledExactlyOnceWith(7, 'paid')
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
    expect(result).toHaveBeenCalledOnce()
    expect(alert).not.toHaveBeenCalled()
    expect(msg).not.toHaveBeenCalledWith('支付失败')
  })

  it('is called no failure while neither the provider nor the server can be heard', async () => {
    pay.mockResolvedValue('failure')
    readOrder.mockRejectedValue({})
    await payment().confirm()
    await seconds(60)
    expect(msg).not.toHaveBeenCalledWith('支付失败')
    readOrder.mockResolvedValue(state(1))
    await seconds(3)
    expect(result).toHaveBeenCalledOnce()
  })

  it('is shown when the server hears of it a little later', async () => {
    pay.mockResolvedValue('unknown')
    void payment().confirm()
    await seconds(1)
    readOrder.mockResolvedValue(state(1))
    await seconds(3)
    expect(result).toHaveBeenCalledOnce()
    expect(msg.mock.calls).toEqual([['支付成功', 2000, false, 'success']])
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
    expect(result).toHaveBeenCalledExactlyOnceWith(2, 'paid')
  })
})

it('calls no payment a success whose money goes back', async () => {
  readOrder.mockResolvedValue(state(1, { order_status: -4, note: '已抢光' }))
  await payment().confirm()
  await seconds(3)
  expect(result).toHaveBeenCalledExactlyOnceWith(7, 'returned')
  expect(msg.mock.calls).toEqual([['已抢光，款项将原路退回', 2500]])
})

describe('whoever leaves before the server knows', () => {
  const leave = async (options: Partial<PaymentOptions> = {}) => {
    await payment(options).confirm()
    scope.stop()
    scope = effectScope()
  }

  it('is led to the result from wherever they are, but not while they type', async () => {
    await leave({ order: { id: 8 } })
    const field = document.body.appendChild(document.createElement('input'))
    field.focus()
    readOrder.mockResolvedValue(state(1))
    await seconds(30)
    expect(push).not.toHaveBeenCalled()
    field.remove()
    await seconds(30)
    expect(push).toHaveBeenCalledExactlyOnceWith('/result')
    expect(redirect).not.toHaveBeenCalled()
  })

  it('is led there as well when nobody heard whether the provider took the money', async () => {
    pay.mockResolvedValue('unknown')
    void payment().confirm()
    await seconds(4)
    scope.stop()
    scope = effectScope()
    readOrder.mockResolvedValue(state(1))
    await seconds(4)
    expect(push).toHaveBeenCalledExactlyOnceWith('/result')
  })

  it('pays for no second order after a restart, where each payment creates one', async () => {
    const options = { order: undefined, isRefused: campaignPayment.isRefused }
    announce.mockResolvedValue(reply({ code: 0, data: { order_id: 31, pay_data: 'bill' } }))
    pay.mockReturnValueOnce(new Promise(() => {}))
    void payment(options).confirm()
    await seconds(1)
    scope.stop()
    scope = effectScope()
    readOrder.mockResolvedValue(state(1))
    await payment(options).confirm()
    expect([announce.mock.calls.length, result.mock.calls]).toEqual([1, [[31, 'paid']]])
  })

  it('sees it where the order is in sight', async () => {
    await leave()
    expect(isAwaited(order)).toBe(true)
    const onKnown = vi.fn()
    scope.run(() => useAwaitedPayments(onKnown))
    readOrder.mockResolvedValue(state(1))
    await seconds(30)
    expect([onKnown.mock.calls.length, push.mock.calls.length, isAwaited(order)]).toEqual([1, 0, false])
  })

  it('leaves nothing to whoever logs in next', async () => {
    await leave()
    useSession().setToken({ access_token: 'other' })
    readOrder.mockResolvedValue(state(1))
    await seconds(30)
    expect([push.mock.calls.length, readOrder.mock.calls.length, isAwaited(order)]).toEqual([0, 0, false])
  })
})
