/*
 * Plays the confirm page against mocked APIs: logging in loads the phone number, the number goes
 * into a settle, and the settle's result decides what submit sends. The cases concentrate on
 * keeping the shown price and the placed order together when prices are refused or overtaken, and
 * on when nothing may be sent or left.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSession } from '@/store/session'
import { useOrderConfirm } from './use-order-confirm'

const api = vi.hoisted(() => ({ getMyDetails: vi.fn(), orderSettle: vi.fn(), placeOrder: vi.fn() }))
const feedback = vi.hoisted(() => ({ msg: vi.fn(), alert: vi.fn(), withLoading: (work: () => unknown) => work() }))
const redirect = vi.hoisted(() => vi.fn())
vi.mock('@/api/user-centre', () => api)
vi.mock('@/api/goods', () => api)
vi.mock('@/api/order', () => api)
vi.mock('@/runtime/feedback', () => feedback)
vi.mock('@/runtime/page', () => ({ usePage: () => ({ redirect }) }))

const applied = 7
/**
 * Coupons and need_pay are picked out by name; whatever else is passed lands among the couponInfo
 * texts.
 */
const settled = ({ coupons = [] as number[], need_pay = '190.00', ...couponInfo }) => ({
  data: {
    code: 0,
    data: {
      detail: [{ goods_img: 'treatment/1.jpg', goods_name: '光子嫩肤', goods_price: '1880.00' }],
      total_money: '190.00',
      need_pay,
      couponInfo: { str: '', canUseStr: '', canGetStr: '', ...couponInfo },
      coupons: coupons.map((coupons_id) => ({ coupons_id })),
    },
  },
})
/**
 * 190.00 less the coupon's 120.00 leaves 70.00.
 */
const withCoupon = settled({ coupons: [applied], need_pay: '70.00', str: '已减￥120.00' })
const refused = { data: { code: 1, message: '这张优惠券不能用于此订单' } }

beforeEach(() => {
  vi.resetAllMocks()
  feedback.withLoading = (work) => work()
  setActivePinia(createPinia())
  useSession().hasLogin = true
  api.getMyDetails.mockResolvedValue({ data: { status_code: 0, data: { mobile: '13800138001' } } })
  api.orderSettle.mockResolvedValue(withCoupon)
  api.placeOrder.mockResolvedValue({ data: { code: 0, data: { order_id: 21 } } })
})

async function opened() {
  const order = effectScope().run(() => useOrderConfirm('1', '1002'))!
  // Settling is also false before the first settle has begun, so the goods must be there as well.
  await vi.waitFor(() => expect(order.settling.value || !order.goodsInfo.value).toBe(false))
  return order
}
const lastSettle = () => api.orderSettle.mock.lastCall?.[0]
const placed = () => api.placeOrder.mock.lastCall?.[0]

it('lets the server choose the coupon first, and places the order with that one', async () => {
  const order = await opened()
  // No coupon_id is sent here, which leaves the choice to the server. The number comes from the
  // user's details.
  expect(lastSettle()).toEqual({ goods_id: [{ id: '1', sku: '1002', num: 1 }], order_from: 3, user_phone: '13800138001' })
  await order.submit()
  expect(placed()).toMatchObject({ coupon_id: applied })
  expect(redirect).toHaveBeenCalledWith('/pages/money/pay', { order_id: 21 })
})

it('places what the screen shows when a new price was refused', async () => {
  const order = await opened()
  api.orderSettle.mockResolvedValueOnce(refused)
  await order.useCoupon(99)
  expect(feedback.msg).toHaveBeenCalledWith(refused.data.message)
  expect(order.goodsInfo.value?.need_pay).toBe('70.00')
  await order.submit()
  // The refused query with coupon 99 was not kept, so the order still carries 7, the coupon behind
  // the 70.00 on screen.
  expect(placed()).toMatchObject({ coupon_id: applied })
})

it('keeps the price that was asked for last, whichever comes last', async () => {
  const order = await opened()
  let answerLate = () => {}
  // Coupon 8 is answered only when answerLate is called. The next settle, which drops the coupon,
  // gets its 190.00 at once.
  api.orderSettle.mockReturnValueOnce(new Promise((resolve) => (answerLate = () => resolve(withCoupon))))
  api.orderSettle.mockResolvedValueOnce(settled({ canUseStr: '3张可用' }))
  const former = order.useCoupon(8)
  await order.dropCoupon()
  answerLate()
  await former
  expect(order.goodsInfo.value?.need_pay).toBe('190.00')
  await order.submit()
  // The settlement lists no coupon, so the -1 that was asked with stays in the order.
  expect(placed()).toMatchObject({ coupon_id: -1 })
})

describe('the coupon sheet opens', () => {
  it.each([
    ['on usable coupons', { canUseStr: '3张可用', canGetStr: '1张可领' }, 1],
    ['on claimable ones when there are no others', { canGetStr: '1张可领' }, 0],
  ])('%s', async (_case, texts, tab) => {
    api.orderSettle.mockResolvedValue(settled(texts))
    // Neither case has an applied coupon, so the tab follows the texts: 1 as soon as canUseStr is
    // filled, otherwise 0.
    expect((await opened()).goodsCouponData.couponNavsIndex).toBe(tab)
  })
})

it.each([
  ['', '手机号不能为空'],
  ['12800138001', '手机号格式有误'],
  ['1380013800', '手机号格式有误'],
])('sends nothing with the number "%s"', async (phone, message) => {
  // The second number has eleven digits but starts with 128, the third has only ten.
  const order = await opened()
  order.phone.value = phone
  await order.submit()
  expect(feedback.msg).toHaveBeenCalledWith(message)
  expect(api.placeOrder).not.toHaveBeenCalled()
})

it('places one order for two taps, with the number as it was typed last', async () => {
  const order = await opened()
  order.phone.value = '13900139000'
  // The second call comes while the first is still waiting for its answer. The number was changed
  // after the last settle, so submit has to put it into the query itself.
  await Promise.all([order.submit(), order.submit()])
  expect(api.placeOrder).toHaveBeenCalledOnce()
  expect(placed()).toMatchObject({ user_phone: '13900139000' })
})

it('stays on the page and gives the reason when the order is refused', async () => {
  const order = await opened()
  // Code 0 alone is no success: a negative order_id means refusal, with the reason in sms.
  api.placeOrder.mockResolvedValueOnce({ data: { code: 0, data: { order_id: -1 }, sms: '您有5笔订单待付款' } })
  await order.submit()
  expect(feedback.alert).toHaveBeenCalledWith({ text: '您有5笔订单待付款' })
  api.placeOrder.mockRejectedValueOnce({})
  await order.submit()
  // Once, for the lost answer; the refusal before it went to alert.
  expect(feedback.msg).toHaveBeenCalledOnce()
  expect(redirect).not.toHaveBeenCalled()
})

it('asks nothing for a guest, and everything once the guest has logged in', async () => {
  useSession().hasLogin = false
  const order = effectScope().run(() => useOrderConfirm('1', '1002'))!
  // The watcher has already run by now, immediately and without a login, and loaded nothing.
  expect(api.getMyDetails).not.toHaveBeenCalled()
  useSession().hasLogin = true
  await vi.waitFor(() => expect(order.goodsInfo.value).toBeDefined())
})
