/*
 * Tests useOrderConfirm from the first price to the page that follows a placed order, with
 * requests, navigation and feedback mocked. The function opened runs it in an effect scope and
 * waits until its record is ready; then each test acts on the returned order and looks at what was
 * sent, told or opened. The default replies describe an undisturbed order: a known phone, coupon 7
 * in the price, an earlier order 20 and a new order 21. A reply meant for the first load has to be
 * set before opened is called.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useOrderConfirm } from './use-order-confirm'

const { getMyDetails, myOrders, price, place } = vi.hoisted(() => ({ getMyDetails: vi.fn(), myOrders: vi.fn(), price: vi.fn(), place: vi.fn() }))
const feedback = vi.hoisted(() => ({ msg: vi.fn(), alert: vi.fn(), confirm: vi.fn(), withLoading: (work: () => unknown) => work() }))
const { redirect, push } = vi.hoisted(() => ({ redirect: vi.fn(), push: vi.fn() }))
vi.mock('@/runtime/navigation', () => ({ push }))
vi.mock('@/api/user-centre', () => ({ getMyDetails }))
vi.mock('@/api/order', () => ({ myOrders }))
vi.mock('@/runtime/feedback', () => feedback)
// onUnload does nothing here, so a test that closes the page stops the effect scope instead.
vi.mock('@/runtime/page', () => ({ usePage: () => ({ redirect }), onUnload: () => {} }))

const applied = 7
/**
 * Unless told otherwise no coupon is applied and the whole 190.00 is to pay. Properties other than
 * coupons and need_pay replace the empty texts in couponInfo.
 */
const priced = ({ coupons = [] as number[], need_pay = '190.00', ...couponInfo }) => ({
  data: {
    code: 0,
    data: {
      total_money: '190.00',
      need_pay,
      couponInfo: { str: '', canUseStr: '', canGetStr: '', ...couponInfo },
      coupons: coupons.map((coupons_id) => ({ coupons_id })),
    },
  },
})
/**
 * 190.00 less 120.00 leaves 70.00, so need_pay alone shows whether coupon 7 is still in the price.
 */
const withCoupon = priced({ coupons: [applied], need_pay: '70.00', str: '已减￥120.00' })
/** Orders of the same goods. */
const orders = (...ids: number[]) => ({ data: { code: 0, data: { data: ids.map((id) => ({ id, tabType: 0, detail: [{ goods_id: 1 }] })) } } })
const refused = { data: { code: 1, message: '这张优惠券不能用于此订单' } }

beforeEach(() => {
  // This drops replies left in the queue as well as the defaults, which is why the defaults are
  // set again for each test.
  vi.resetAllMocks()
  feedback.withLoading = (work) => work()
  setActivePinia(createPinia())
  getMyDetails.mockResolvedValue({ data: { code: 0, data: { mobile: '13800138001' } } })
  price.mockResolvedValue(withCoupon)
  myOrders.mockResolvedValue(orders(20))
  place.mockResolvedValue({ data: { code: 0, data: { order_id: 21 } } })
})

/**
 * A test that closes the page passes its own scope, to stop it later while the order is on its
 * way.
 */
async function opened(scope = effectScope(), needsPhone = true) {
  const order = scope.run(() =>
    useOrderConfirm({ type: 1, goods_id: '1', price, needsPhone, place, payPage: ({ order_id }) => ['/pages/money/pay', { order_id }] }),
  )!
  await vi.waitFor(() => expect(order.record.state).toBe('ready'))
  return order
}
const needPay = (order: Awaited<ReturnType<typeof opened>>) => (order.goodsInfo as { need_pay?: string } | undefined)?.need_pay

it('lets the server choose the coupon first, and places the order with that one', async () => {
  const order = await opened()
  // The request names no coupon, which leaves the choice to the server; the 7 sent with the order
  // comes from the coupons in the reply.
  expect(price).toHaveBeenCalledExactlyOnceWith({ phone: '13800138001' })
  await order.submit()
  expect(place).toHaveBeenCalledExactlyOnceWith({ phone: '13800138001', coupon_id: applied })
  expect(redirect).toHaveBeenCalledWith('/pages/money/pay', { order_id: 21 })
})

it('places what the screen shows when a new price was refused', async () => {
  const order = await opened()
  // Coupon 99 is turned down by code 1. The amount on the screen and the coupon sent belong
  // together, so both must stay those of the last accepted price: 70.00 and 7.
  price.mockResolvedValueOnce(refused)
  await order.useCoupon(99)
  expect(feedback.msg).toHaveBeenCalledWith(refused.data.message)
  expect(needPay(order)).toBe('70.00')
  await order.submit()
  expect(place).toHaveBeenCalledWith(expect.objectContaining({ coupon_id: applied }))
})

it('keeps the price that was asked for last, whichever comes last', async () => {
  const order = await opened()
  let answerLate = () => {}
  // The price with coupon 8 is held back while the one without a coupon answers at once, so the
  // replies come in reverse. If the late one were kept, need_pay would fall back to 70.00.
  price.mockReturnValueOnce(new Promise((resolve) => (answerLate = () => resolve(withCoupon))))
  price.mockResolvedValueOnce(priced({ canUseStr: '3张可用' }))
  const former = order.useCoupon(8)
  await order.dropCoupon()
  answerLate()
  await former
  expect(needPay(order)).toBe('190.00')
  await order.submit()
  // A dropped coupon is sent as -1. Leaving the field out would let the server choose one again,
  // as in the first request.
  expect(place).toHaveBeenCalledWith(expect.objectContaining({ coupon_id: -1 }))
})

it('prices the order anew when its coupon went to another one meanwhile', async () => {
  const order = await opened()
  place.mockResolvedValueOnce({ data: { code: 1, message: '优惠券已使用' } })
  // This reply is for the second pricing, which names no coupon, so the server may choose again
  // now that 7 is spent.
  price.mockResolvedValueOnce(priced({ canUseStr: '1张可用' }))
  await order.submit()
  expect(feedback.msg).toHaveBeenCalledExactlyOnceWith('优惠券已使用')
  // The new price may come after submit has settled, so the test waits for the amount rather than
  // reading it at once.
  await vi.waitFor(() => expect(needPay(order)).toBe('190.00'))
  expect(price).toHaveBeenLastCalledWith({ phone: '13800138001' })
})

it.each([
  ['comes', () => priced({ canUseStr: '3张可用' }), [[{ phone: '13800138001', coupon_id: -1 }]]],
  ['is refused', () => refused, []],
])('has a tap wait for a price that is on the way, until it %s', async (_case, answer, orders) => {
  const order = await opened()
  let answerLate = () => {}
  price.mockReturnValueOnce(new Promise((resolve) => (answerLate = () => resolve(answer()))))
  // Not awaited: its reply is released only by answerLate below, so waiting here would never end.
  void order.dropCoupon()
  const tapped = Promise.all([order.submit(), order.submit()])
  expect([order.isAwaited, place.mock.calls]).toEqual([true, []])
  answerLate()
  await tapped
  // A price that comes lets both taps through as one order, with -1 for the dropped coupon. After
  // a refusal nothing is placed, although the former price with coupon 7 is still known.
  expect([order.isAwaited, place.mock.calls]).toEqual([false, orders])
})

it('needs no other answer where the price comes with the number', async () => {
  // The request for the member's details would fail, so the number that is sent can only be the
  // user_mobile of the price reply.
  getMyDetails.mockRejectedValue({})
  price.mockResolvedValue({ data: { ...withCoupon.data, data: { ...withCoupon.data.data, user_mobile: '13800138001' } } })
  const order = await opened(effectScope(), false)
  await order.submit()
  expect([getMyDetails.mock.calls, place.mock.calls]).toEqual([[], [[{ phone: '13800138001', coupon_id: applied }]]])
})

describe('the coupon sheet opens', () => {
  it.each([
    ['on usable coupons', { canUseStr: '3张可用', canGetStr: '1张可领' }, 1],
    ['on claimable ones when there are no others', { canGetStr: '1张可领' }, 0],
  ])('%s', async (_case, texts, tab) => {
    // Replaces the default before opened is called, because the tab is read right after the first
    // price: 1 for usable coupons, 0 for claimable ones.
    price.mockResolvedValue(priced(texts))
    expect((await opened()).goodsCouponData.couponNavsIndex).toBe(tab)
  })
})

// The second number has a 2 after its leading 1, and the third is one digit short. An empty field
// has a message of its own.
it.each([
  ['', '手机号不能为空'],
  ['12800138001', '手机号格式有误'],
  ['1380013800', '手机号格式有误'],
])('sends nothing with the number "%s"', async (phone, message) => {
  const order = await opened()
  order.phone = phone
  await order.submit()
  expect(feedback.msg).toHaveBeenCalledWith(message)
  expect(place).not.toHaveBeenCalled()
})

it('places one order for two taps, with the number as it was typed last', async () => {
  const order = await opened()
  order.phone = '13900139000'
  // Both calls start before either has settled, so the second meets an order that is still being
  // sent.
  await Promise.all([order.submit(), order.submit()])
  expect(place).toHaveBeenCalledExactlyOnceWith({ phone: '13900139000', coupon_id: applied })
})

// Code 0 doesn't yet mean that there is an order: an id of -1, under either name, is a refusal.
// Its reason is looked for in both places, and a general text stands in for an empty one.
it.each([
  ['stands beside the data', { code: 0, data: { order_id: -1 }, sms: '您有5笔订单待付款' }, '您有5笔订单待付款'],
  ['stands in it', { code: 0, data: { id: -1, sms: '您有5笔订单待付款' } }, '您有5笔订单待付款'],
  ['is missing', { code: 0, data: { id: -1, sms: '' } }, '操作失败，请重试'],
])('stays and tells of a refusal whose reason %s', async (_case, data, text) => {
  place.mockResolvedValueOnce({ data })
  await (await opened()).submit()
  expect(feedback.alert).toHaveBeenCalledWith({ text })
  expect(redirect).not.toHaveBeenCalled()
})

it.each([
  ['whose answer got lost', 1, () => Promise.reject({}), ['/pages/money/pay', { order_id: 21 }]],
  ['without a deposit whose answer got lost', 2, () => Promise.reject({}), ['/pages/money/pay', { order_id: 21 }]],
  ['that was accepted without its number', 1, async () => ({ data: { code: 0, data: null } }), ['/pages/order/order', { state: 0 }]],
])('leads to the order %s, and sends no second one', async (_case, tab, answer, address) => {
  const order = await opened()
  feedback.confirm.mockResolvedValue(true)
  // Order 21 appears only once the order has been sent, and only in the list of one type, while 20
  // was there before. The second case passes only if the list of type 2 is searched too.
  place.mockImplementationOnce(() => {
    myOrders.mockImplementation(async ({ type }: { type: number }) => (type === tab ? orders(21, 20) : orders(20)))
    return answer()
  })
  await order.submit()
  expect(redirect).toHaveBeenCalledWith(...address)
  expect(place).toHaveBeenCalledOnce()
})

it('takes no order of another variant for the one that got lost', async () => {
  const { data } = withCoupon
  // The price reply names a variant at 1880.00. The order found later has the same goods_id but
  // costs 4980.00, so the goods alone must not be enough to take it for the lost one.
  price.mockResolvedValue({ data: { ...data, data: { ...data.data, detail: [{ goods_price: '1880.00' }] } } })
  const order = await opened()
  place.mockImplementationOnce(() => {
    myOrders.mockResolvedValue({ data: { code: 0, data: { data: [{ id: 21, tabType: 0, detail: [{ goods_id: 1, goods_price: '4980.00' }] }] } } })
    return Promise.reject({})
  })
  await order.submit()
  expect(redirect).not.toHaveBeenCalled()
})

it('tells a refusal by HTTP status in its own words', async () => {
  const order = await opened()
  // A rejection with a status is an answer, unlike the empty one that stands for a lost reply: its
  // message is told, once.
  place.mockRejectedValueOnce({ statusCode: 422, data: { message: '该商品每人限购一件' } })
  await order.submit()
  expect(feedback.msg).toHaveBeenCalledExactlyOnceWith('该商品每人限购一件')
})

// In the second case the lists of orders fail as well from then on, so nothing shows whether the
// order exists, and the page with all orders is opened instead of a payment.
it.each([
  ['waits for its payment', () => ({ data: { code: 0, data: { order_id: 21 } } }), ['/pages/money/pay', { order_id: 21 }]],
  ['may be there, as nobody answers', () => (myOrders.mockRejectedValue({}), Promise.reject({})), ['/pages/order/order', { state: 0 }]],
])('tells whoever has closed the page that their order %s', async (_case, answer, address) => {
  const scope = effectScope()
  const order = await opened(scope)
  feedback.confirm.mockResolvedValue(true)
  place.mockImplementationOnce(async () => {
    // The page closes while the request is under way. With it gone there is nothing to redirect,
    // so the next page has to be pushed.
    scope.stop()
    return answer()
  })
  await order.submit()
  await vi.waitFor(() => expect(push).toHaveBeenCalledExactlyOnceWith(...address))
  expect(redirect).not.toHaveBeenCalled()
})
