/*
 * Drives the order endpoints from outside, as the app would, through a test server whose clock can
 * be moved and whose payment provider is simulated. Most tests place an order with the helpers
 * below, let time pass and then read the order back, because confirmation, expiry and refunds come
 * about by time alone. The expected sums and counts rest on the seeded accounts, coupons and
 * orders, so a change to that content can break tests here without any change to the code.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { services } from '../../records/shops'
import { testServer, type TestServer } from '../../testing'

let server: TestServer
// Each test gets a server of its own, so orders, used coupons and time that has passed do not
// reach the next one.
beforeEach(() => {
  server = testServer()
})

/**
 * Ids of seeded accounts, given as the last argument of a call to say who is calling.
 */
const buyer = 1
const stranger = 2
const counter = 4
const seconds = (count: number) => count * 1000
const hour = 60 * 60 * 1000

/** A course of three for 1880.00, with a deposit of 190.00. */
const course = { goods_id: [{ id: 1, sku: 1002, num: 1 }], order_from: 3, user_phone: '13800138001' }
/**
 * Ids of coupons the buyer holds from the start. For the course, best takes off 120.00 and second
 * 80.00; forDentists does not fit it.
 */
const own = { best: 2, second: 4, forDentists: 3 }

/**
 * Fields in beside replace those of the course, because they are spread last.
 */
const settle = (beside = {}, as = buyer) => server.post('/order_settle', { ...course, ...beside }, as)
/**
 * Asks as the buyer whoever acted before, so it shows what really became of the order.
 */
const detail = async (order_id: number) => (await server.post('/order_detail', { order_id }, buyer)).data

async function order(beside = {}) {
  const reply = await server.post('/order_add', { ...course, ...beside }, buyer)
  return reply.data.order_id
}

/** The provider takes the money for what the server announced. */
const payWith = async (order_info: unknown) => expect(await server.simulated('pay', { provider: 'wxpay', order_info })).toMatchObject({ code: 0 })

/**
 * Order, payment and confirmation in one go; the order counts as paid when this returns.
 */
async function paidOrder(beside = {}) {
  const order_id = await order(beside)
  await payWith((await server.post('/pay_wxapp', { order_id }, buyer)).data)
  // Until these three seconds are over the order would still count as unpaid.
  server.pass(seconds(3))
  return order_id
}

describe('pricing', () => {
  it.each([
    ['the best coupon when none is named', {}, '70.00', own.best],
    ['the coupon that is asked for', { coupon_id: own.second }, '110.00', own.second],
    ['none when the customer drops it', { coupon_id: -1 }, '190.00', undefined],
  ])('takes %s off the deposit', async (_case, beside, need_pay, coupon) => {
    const { data } = await settle(beside)
    // A coupon lowers only what is due now: the deposit and the 1690.00 for the clinic (1880.00 -
    // 190.00) stay as they are.
    expect(data).toMatchObject({ total_money: '190.00', pay_to_hospital: '1690.00', need_pay })
    // Without a coupon the list is empty, so the id is undefined.
    expect(data.coupons[0]?.coupons_id).toBe(coupon)
    expect(Boolean(data.couponInfo.str)).toBe(Boolean(coupon))
    // The two texts exclude each other: one tells of the coupon in use, the other of coupons that
    // could be used.
    expect(Boolean(data.couponInfo.canUseStr)).toBe(!coupon)
  })

  it.each([
    ['is meant for other goods', own.forDentists, buyer],
    ['is somebody else’s', own.best, stranger],
  ])('refuses a coupon that %s', async (_case, coupon_id, as) => {
    expect((await settle({ coupon_id }, as)).code).not.toBe(0)
    // Placing the order works out the price anew, so it has to refuse the coupon by itself.
    expect((await server.post('/order_add', { ...course, coupon_id }, as)).code).not.toBe(0)
  })

  it('tells a newcomer which coupons can be claimed, and uses them once claimed', async () => {
    expect((await settle({}, stranger)).data.couponInfo).toEqual({ str: null, canUseStr: null, canGetStr: '4张可领' })
    await server.post('/coupon/drawall', { id: 1, platform: 1 }, stranger)
    // Once claimed, a coupon is picked without being named: 190.00 - 150.00 = 40.00.
    expect((await settle({}, stranger)).data.need_pay).toBe('40.00')
  })
})

describe('a coupon that an order used', () => {
  // Settling takes no coupon, so it can be asked again and again whether one is free.
  const isFree = async () => (await settle({ coupon_id: own.best })).code === 0

  it('comes back when the order is cancelled', async () => {
    const order_id = await order({ coupon_id: own.best })
    // Shows that the order really held the coupon; otherwise its return would prove nothing.
    expect(await isFree()).toBe(false)
    await server.post('/closeOrder', { order_id }, buyer)
    expect(await isFree()).toBe(true)
  })

  it('comes back when the hour to pay has passed', async () => {
    const order_id = await order({ coupon_id: own.best })
    server.pass(hour)
    expect((await detail(order_id)).order_status).toBe(-2)
    expect(await isFree()).toBe(true)
  })

  it('stays with the customer when money comes in for the closed order', async () => {
    const order_id = await order({ coupon_id: own.best })
    // Payment has to be started before the hour is over, since a closed order refuses to start
    // one.
    const { data } = await server.post('/pay_wxapp', { order_id }, buyer)
    server.pass(hour)
    await payWith(data)
    // Goes back is what was paid, 190.00 - 120.00 = 70.00, and not the whole deposit.
    expect(await detail(order_id)).toMatchObject({ order_status: -4, refund: { back_money: '70.00' } })
    // Unlike an ordinary refund, this one leaves the coupon free, because the order had closed
    // before the money came.
    expect(await isFree()).toBe(true)
  })

  it('does not come back with a refund', async () => {
    const order_id = await paidOrder({ coupon_id: own.best })
    await server.post('/refund', { order_id, refund_other_reson: '距离太远不去了' }, buyer)
    expect(await isFree()).toBe(false)
  })
})

describe('payment', () => {
  const isPaid = async (order_id: number) => (await server.post('/order_info', { order_id }, buyer)).data.is_pay

  it('is confirmed a few seconds after the provider took the money, then the order has its code', async () => {
    const order_id = await order()
    const { data } = await server.post('/pay_wxapp', { order_id }, buyer)
    await payWith(data)
    // The provider has the money already, but the platform has not heard of it, so there is no
    // code to show yet.
    expect(await isPaid(order_id)).toBe(0)
    expect((await detail(order_id)).verify).toBeNull()
    server.pass(seconds(3))
    expect(await isPaid(order_id)).toBe(1)
    expect(await detail(order_id)).toMatchObject({ order_status: 3, verify: { verify_code: expect.stringMatching(/^\d{12}$/) } })
  })

  // The table holds functions because it is built before beforeEach has made a server; each one
  // runs inside its test.
  it.each([
    ['paid', async () => paidOrder()],
    [
      'cancelled',
      async () => {
        const order_id = await order()
        await server.post('/closeOrder', { order_id }, buyer)
        return order_id
      },
    ],
    [
      'expired',
      async () => {
        const order_id = await order()
        server.pass(hour)
        return order_id
      },
    ],
  ])('is refused for an order that is %s', async (_case, prepare) => {
    const reply = await server.post('/pay_alipayapp', { order_id: await prepare() }, buyer)
    expect(reply).toMatchObject({ message: 'Error', data: null })
  })

  it('goes back to the customer when the order was closed meanwhile', async () => {
    const order_id = await order()
    const { data } = await server.post('/pay_wxapp', { order_id }, buyer)
    await server.post('/closeOrder', { order_id }, buyer)
    // Pays with what was announced before the order was cancelled.
    await payWith(data)
    // Refund status 1 means under way; it turns to 2 once the money is back.
    expect(await detail(order_id)).toMatchObject({ order_status: -4, refund: { refund_status: 1, back_money: '190.00' } })
  })

  it('goes back when it comes a second time, from another window, and the order says so', async () => {
    const order_id = await order()
    // Both payments are started while the order is unpaid, so the provider accepts each of them.
    const windows = [await server.post('/pay_wxapp', { order_id }, buyer), await server.post('/pay_wxapp', { order_id }, buyer)]
    for (const { data } of windows) await payWith(data)
    server.pass(seconds(3))
    // The order stays paid and has no refund of its own; the money that came twice appears only in
    // the note.
    expect(await detail(order_id)).toMatchObject({ order_status: 3, refund: null, note: expect.stringContaining('¥190') as string })
  })

  it('keeps the order open from the moment that the provider has the money', async () => {
    const order_id = await order()
    await payWith((await server.post('/pay_wxapp', { order_id }, buyer)).data)
    // Refused at once, although the state does not say paid until three seconds later.
    expect((await server.post('/closeOrder', { order_id }, buyer)).code).toBe(1)
    // Long enough for an unpaid order to expire, which this one must not do.
    server.pass(hour)
    expect((await detail(order_id)).order_status).toBe(3)
  })

  it('is not needed without a deposit', async () => {
    const order_id = await order({ goods_id: [{ id: 73, sku: 1157, num: 1 }] })
    // No payment and no waiting: the order is paid as soon as it is placed.
    expect(await isPaid(order_id)).toBe(1)
  })
})

it('refuses one order more than a customer may leave unpaid, and says so', async () => {
  const replies = []
  // One after another, so that each order counts towards the limit for the next. The limit is five
  // and the buyer starts with two unpaid, so three more fit and the fourth is turned down.
  for (let count = 0; count < 4; count++) replies.push(await server.post('/order_add', course, buyer))
  expect(replies.map(({ data }) => data.order_id > 0)).toEqual([true, true, true, false])
  // The answer has code 0 like a success; the order_id of -1 and the text in sms tell the
  // difference.
  expect(replies.at(-1)).toMatchObject({ code: 0, sms: expect.stringContaining('待付款') })
})

describe('refunds', () => {
  it('are under way for some seconds, then made', async () => {
    const order_id = await paidOrder({ coupon_id: own.best })
    expect(await server.post('/refund', { order_id, refund_other_reson: '距离太远不去了' }, buyer)).toMatchObject({ message: 'Success' })
    expect(await detail(order_id)).toMatchObject({ order_status: -4, refund: { refund_status: 1, back_money: '70.00' } })
    // Asking twice does not start a second refund.
    expect((await server.post('/refund', { order_id }, buyer)).message).toContain('已提交')
    server.pass(seconds(5))
    expect((await detail(order_id)).refund?.refund_status).toBe(2)
  })

  it('need a person once a surgeon keeps the time', async () => {
    const order_id = await paidOrder({ goods_id: [{ id: 39, sku: 1084, num: 1 }] })
    // The customer may take the money back alone for one day; 25 hours is past that.
    server.pass(25 * hour)
    expect((await server.post('/refund', { order_id }, buyer)).message).toContain('客服')
    // The refused request has left the order paid.
    expect((await detail(order_id)).order_status).toBe(3)
  })
})

describe('the code of an order', () => {
  const find = (order_id: number, as: number) => server.get('/order_verify_detail', { order_id }, as)

  it('is redeemed once, at the clinic that sold the treatment', async () => {
    const order_id = await paidOrder()
    const found = await find(order_id, counter)
    expect(found).toMatchObject({
      message: 'Success',
      data: { id: order_id, buyer: { name: '小满不加班' }, deposit_price: '190.00', pay_to_hospital: '1690.00' },
    })

    // A wrong code changes nothing, which the next line reads from the order itself.
    await server.post('/order_verify', { order_id, verify_code: '000' }, counter)
    expect((await detail(order_id)).order_status).toBe(3)
    await server.post('/order_verify', { order_id, verify_code: found.data?.verify.verify_code }, counter)
    expect((await detail(order_id)).order_status).toBe(10)
    // A used order is no longer found at the counter, and the reason is given in its place.
    expect(await find(order_id, counter)).toMatchObject({ data: null, status_code: { sms: '该订单已核销' } })
  })

  it('is shown neither to other customers nor to other clinics', async () => {
    // These goods belong to another clinic than the one the counter account works for.
    const elsewhere = await paidOrder({ goods_id: [{ id: 83, sku: 1176, num: 1 }] })
    expect((await find(await paidOrder(), stranger)).data).toBeNull()
    expect((await find(elsewhere, counter)).data).toBeNull()
  })

  it('of a local shop is redeemed once, by the owner of that shop', async () => {
    // A seeded order that is already paid, the shop that sold it and the account of its owner.
    const [order_id, store_id, owner] = [10014, 1, 3]
    // The code is taken from what the buyer is shown, not written down here.
    const shown = (await server.get('/lifebeauty/orderdetail', { id: order_id }, buyer)).data.verify
    const code = shown?.verify_code
    const redeem = async (beside: object, as = owner) => (await server.post('/lifebeauty/checkordercode', { code, store_id, ...beside }, as)).code

    expect((await server.get('/lifebeauty/getordercode', { code, store_id }, owner)).data).toMatchObject({
      users_name: '小满不加班',
      goods_names: '屏障舒缓护理',
      goods_money: '198.00',
    })
    // Wrong person, wrong shop, wrong code. They come before the good attempt, which then shows
    // that none of them used up the order.
    expect([await redeem({}, stranger), await redeem({ store_id: 2 }), await redeem({ code: '000000000000' })]).toEqual([1, 1, 1])
    // The awaits run from left to right, so the first call redeems the order and the second finds
    // it used.
    expect([await redeem({}), await redeem({})]).toEqual([0, 1])
  })
})

it('keeps each customer’s orders to themselves', async () => {
  const order_id = await order()
  const calls = [
    server.post('/order_info', { order_id }, stranger),
    server.post('/order_detail', { order_id }, stranger),
    server.post('/pay_wxapp', { order_id }, stranger),
    server.post('/closeOrder', { order_id }, stranger),
    server.post('/refund', { order_id }, stranger),
  ]
  // The exact code does not matter, as long as it is not 0 and no data comes with it.
  for (const reply of await Promise.all(calls)) expect(reply).toMatchObject({ code: expect.toSatisfy(Boolean) as number, data: null })
  // Still unpaid, so the stranger's attempt to close it had no effect.
  expect((await detail(order_id)).order_status).toBe(0)
})

describe('the order list', () => {
  // A page size of 100 brings a whole tab in one page, so its length can be compared with a count.
  const list = async (type: number, beside = {}) => (await server.get('/lifebeauty/lborderlist', { type, pagesize: 100, ...beside }, buyer)).data

  it('holds both kinds, sorted into its tabs, with the same counts as the user centre', async () => {
    // Type 0 has no tab of its own and so brings all orders.
    const [all, unpaid, unused, unreviewed, refunds] = await Promise.all([0, 1, 2, 3, 5].map(async (type) => (await list(type)).data))
    expect(new Set(all?.map(({ tabType }) => tabType))).toEqual(new Set([0, 1]))
    expect(unpaid?.every(({ order_status }) => order_status === 0)).toBe(true)
    expect(unused?.every(({ order_status }) => order_status === 3)).toBe(true)
    expect(unreviewed?.every(({ is_comment }) => is_comment === 0)).toBe(true)
    expect(refunds?.every(({ order_status }) => order_status === -4)).toBe(true)

    const { data } = await server.get('/my/index', {}, buyer)
    // The count not_refund leaves out refunds already made, so it is not compared with the length
    // of the refunds tab.
    expect(data).toMatchObject({ unpaid: unpaid?.length, unused: unused?.length, not_refund: 1 })
  })

  it('comes in pages', async () => {
    const first = await list(0, { pagesize: 6 })
    expect(first.data).toHaveLength(6)
    // Three pages of six mean that the buyer starts with 13 to 18 orders.
    expect(first.last_page).toBe(3)
  })
})

it('takes an order of a local shop the same road, with the endpoints of its own', async () => {
  // Two counts that a sale must move: the one the shop's owner sees, and the one of the service
  // itself.
  const shop = async () => [(await server.get('/lifebeauty/storeinfo', {}, 3)).data.goods_count, services(server.world).find(1002)!.sale_num]
  const [sales = 0, sold = 0] = await shop()
  // Here a coupon_id of 0 still gets a coupon picked: 198.00 - 9.90 = 188.10.
  const settled = await server.get('/lifebeauty/settleorder', { id: 1002, coupon_id: 0 }, buyer)
  expect(settled.data).toMatchObject({ total_money: '198.00', need_pay: '188.10' })
  const coupon_id = settled.data.coupons[0]?.coupons_id
  // The coupon picked at settling has to be named again to get the same price.
  const { data } = await server.post('/lifebeauty/addorder', { id: 1002, user_mobile: '13800138001', coupon_id }, buyer)
  expect(data.need_pay).toBe('188.10')

  await payWith((await server.post('/lifebeauty/pay_wxpayapp', { order_id: data.id }, buyer)).data)
  server.pass(seconds(3))
  const state = async () => (await server.get('/lifebeauty/orderdetail', { id: data.id }, buyer)).data
  expect(await state()).toMatchObject({ order_status: { value: 3 }, couponStr: '（已优惠¥9.90）', store_id: 1 })
  expect(await shop()).toEqual([sales + 1, sold + 1])
  expect(await server.post('/lifebeauty/ordercancel', { id: data.id }, buyer)).toMatchObject({ code: 0 })
  expect(await server.post('/lifebeauty/refund', { order_id: data.id, refund_reson: '0' }, buyer)).toMatchObject({ code: 0 })
  // The app sent the number of a reason; the order shows its text.
  expect(await state()).toMatchObject({ refunds: { refund_other_reson: '计划有变，去不了' } })
  server.pass(seconds(5))
  // Once the refund is made the sale no longer counts, so both numbers are back where they began.
  expect(await shop()).toEqual([sales, sold])
})
