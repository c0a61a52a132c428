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
const { redirect, push, readOrder } = vi.hoisted(() => ({ redirect: vi.fn(), push: vi.fn(), readOrder: vi.fn() }))
vi.mock('@/api/order', () => ({ orderInfo: readOrder }))
const page = { path: '/pay', query: {}, handed: { groupGoods: { id: 5, expire_time: 60 } } }
const openPages = [page]
vi.mock('@/runtime/navigation', () => ({ push, openPages: () => openPages }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ ...page, shown, redirect }) }))

const reply = (body: object) => ({ data: { message: '', data: 'order info', ...body } })
const state = (is_pay: number, beside = {}) => ({ data: { data: { is_pay, ...beside } } })
const announce = vi.fn()
const result = vi.fn()
const order = { id: 7, tabType: 0 }

let scope: EffectScope
/** The page goes, and what stood on it. */
function closePage() {
  openPages.splice(0)
  scope.stop()
  scope = effectScope()
}
const payment = (options: Partial<PaymentOptions> = {}) => scope.run(() => usePayment({ kind: 'order', order, announce, result, ...options }))!
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  shown.value = true
  scope = effectScope()
  announce.mockResolvedValue(reply({}))
  pay.mockResolvedValue('success')
  result.mockImplementation((order_id: number, outcome: string) => [`/${outcome}/${order_id}`])
  setActivePinia(createPinia())
  useSession().setUserinfo({ id: 1 })
  openPages.splice(0, 1, page)
  readOrder.mockResolvedValue(state(0))
})
afterEach(async () => {
  scope.stop()
  localStorage.clear()
  await seconds(3)
})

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
    () => announce.mockResolvedValue(reply({ message: 'Error', code: 1, status_code: 4010 })),
    () => expect(alert).toHaveBeenCalledWith({ title: '暂时无法支付', text: '4010' }),
  ],
  [
    'the server answered without a payment order',
    () => announce.mockResolvedValue(reply({ message: '订单不存在', data: null })),
    () => expect(alert.mock.calls[0]?.[0].title).toBe('订单不存在'),
  ],
  [
    'it refused with an empty list',
    () => announce.mockResolvedValue(reply({ message: '渠道维护中', data: [] })),
    () => expect(alert.mock.calls[0]?.[0].title).toBe('渠道维护中'),
  ],
  ['no answer came', () => announce.mockRejectedValue({}), () => expect(msg).toHaveBeenCalled()],
])('says so and frees the button when %s', async (_case, prepare, check) => {
  prepare()
  const paying = payment()
  await paying.confirm()
  check()
  expect(paying.isDouble).toBe(1)
  expect(redirect).not.toHaveBeenCalled()
})

it('polls through failures until the order reads as paid, and opens the result once', async () => {
  readOrder.mockRejectedValueOnce({}).mockResolvedValueOnce(state(0))
  readOrder.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 4000, state(1))))
  const paying = payment()
  await paying.confirm()
  expect(paying.waitsFor).toBe('正在确认支付结果')
  await seconds(30)
  expect(redirect).toHaveBeenCalledExactlyOnceWith('/paid/7')
  expect(msg).toHaveBeenCalledExactlyOnceWith('支付成功', 2000, false, 'success')
  expect(paying.isDouble).toBe(0)
})

describe('an order that was paid all the same', () => {
  it.each([
    ['the provider’s answer got lost', () => pay.mockResolvedValue('failure')],
    ['another window was faster', () => announce.mockResolvedValue(reply({ message: 'Error', code: 4009 }))],
  ])('is shown, and no failure told, when %s', async (_case, prepare) => {
    prepare()
    readOrder.mockResolvedValue(state(1))
    await payment().confirm()
    expect(redirect).toHaveBeenCalledOnce()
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
    expect(redirect).toHaveBeenCalledOnce()
  })

  it('is shown when the server hears of it a little later', async () => {
    pay.mockResolvedValue('unknown')
    void payment().confirm()
    await seconds(1)
    readOrder.mockResolvedValue(state(1))
    await seconds(3)
    expect(redirect).toHaveBeenCalledOnce()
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
    expect(redirect).toHaveBeenCalledExactlyOnceWith('/paid/2')
  })
})

describe('where each payment creates an order', () => {
  const created = (data: object) => announce.mockResolvedValue(reply({ code: 0, data }))
  const options = { order: undefined, isRefused: campaignPayment.isRefused }

  it('no second one is placed for money that the provider took in spite of a “failure”', async () => {
    created({ order_id: 31, pay_data: 'bill' })
    pay.mockResolvedValue('failure')
    void payment(options).confirm()
    await seconds(4)
    expect(msg.mock.calls).toEqual([['支付失败']])
    scope.stop()
    scope = effectScope()
    page.handed.groupGoods.expire_time = 30
    readOrder.mockResolvedValue(state(1))
    await payment(options).confirm()
    expect([announce.mock.calls.length, redirect.mock.calls]).toEqual([1, [['/paid/31']]])
  })

  it.each([
    ['nobody can tell whether the first one was paid', {}, 1],
    ['the server knows no first one any more', { statusCode: 404 }, 2],
  ])('when %s, %j leads to %i orders', async (_case, answer, orders) => {
    created({ order_id: 31, pay_data: 'bill' })
    pay.mockResolvedValue('unknown')
    readOrder.mockRejectedValue(answer)
    const paying = payment(options)
    for (let taps = 0; taps < 2; taps++) {
      void paying.confirm()
      await seconds(4)
    }
    expect([announce.mock.calls.length, paying.isDouble]).toEqual([orders, 1])
  })

  it('one that the provider can’t be asked for is closed', async () => {
    created({ order_id: 31 })
    const onFailed = vi.fn().mockResolvedValue({})
    void payment({ ...options, onFailed }).confirm()
    await seconds(4)
    expect([pay.mock.calls, onFailed.mock.calls, msg.mock.calls]).toEqual([[], [[31]], [['支付失败']]])
  })
})

it('calls no payment a success whose money goes back', async () => {
  readOrder.mockResolvedValue(state(1, { order_status: -4, note: '已抢光' }))
  await payment().confirm()
  await seconds(3)
  expect(redirect).toHaveBeenCalledExactlyOnceWith('/returned/7')
  expect(msg.mock.calls).toEqual([['已抢光，款项将原路退回', 2500]])
})

describe('whoever leaves before the server knows', () => {
  const leave = async (options: Partial<PaymentOptions> = {}) => {
    await payment(options).confirm()
    closePage()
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
    expect(push).toHaveBeenCalledExactlyOnceWith('/paid/8')
    expect(redirect).not.toHaveBeenCalled()
  })

  it('is led there as well when nobody heard whether the provider took the money', async () => {
    pay.mockResolvedValue('unknown')
    void payment().confirm()
    await seconds(4)
    closePage()
    readOrder.mockResolvedValue(state(1))
    await seconds(4)
    expect(push).toHaveBeenCalledExactlyOnceWith('/paid/7')
  })

  it('pays for no second order after a restart, where each payment creates one', async () => {
    const options = { order: undefined, isRefused: campaignPayment.isRefused }
    announce.mockResolvedValue(reply({ code: 0, data: { order_id: 31, pay_data: 'bill' } }))
    pay.mockReturnValueOnce(new Promise(() => {}))
    void payment(options).confirm()
    await seconds(1)
    closePage()
    openPages.push(page)
    readOrder.mockResolvedValue(state(1))
    await payment(options).confirm()
    expect([announce.mock.calls.length, redirect.mock.calls]).toEqual([1, [['/paid/31']]])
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

  it('goes on waiting where the pay page is found again, and asks for no second payment', async () => {
    await payment().confirm()
    scope.stop()
    scope = effectScope()
    const again = payment()
    await seconds(1)
    expect(again.waitsFor).toBe('正在确认支付结果')
    readOrder.mockResolvedValue(state(1))
    await seconds(6)
    expect([announce.mock.calls.length, redirect.mock.calls, push.mock.calls]).toEqual([1, [['/paid/7']], []])
  })

  it('leaves nothing to whoever logs in next', async () => {
    await leave()
    useSession().setUserinfo({ id: 2 })
    readOrder.mockResolvedValue(state(1))
    await seconds(30)
    expect([push.mock.calls.length, readOrder.mock.calls.length, isAwaited(order)]).toEqual([0, 0, false])
  })
})
