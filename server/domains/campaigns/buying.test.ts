/*
 * Plays group buys and flash sales from the order to the paid result, with several users on one
 * server. The helper buy goes the whole way and returns either the order as it then stands or the
 * words of a refusal, so that a test can compare one value. The server is new for each test, but
 * within a test the purchases build on one another and their order matters.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { path } from '@/api/path'
import { accountOf } from '../../records/accounts'
import { orderOf, takePayment } from '../../records/orders'
import { testServer, type TestServer } from '../../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const nameOf = (id: number) => accountOf(server.world, id)?.name

const buyer = { name: '林晓禾', mobile: '13800138001', city: '福建厦门', pay_type: 2 }

/** What the app does: it orders, the provider takes the money, the platform hears of it. */
async function buy(as: number, goods: object) {
  const reply = await server.post('/marketing/orders', { ...buyer, ...goods }, as)
  const { data } = reply
  // A reply without data is a refusal, whose words are in sms; an empty string stands for a
  // refusal without words.
  if (!data) return 'sms' in reply ? String(reply.sms) : ''
  takePayment(server.world, orderOf(server.world, as, data.order_id)!)
  server.pass(3000)
  return (await server.get(path('/marketing/orders/:id', data.order_id), {}, as)).data
}

/**
 * What an order shows when the payment went through and the goods were still there; the late payer
 * further down gets order_status -4 instead.
 */
const paid = { is_pay: 1, order_status: 3 }

describe('a group buy', () => {
  // group_id 0 opens a group of one's own; joining puts the id of an existing group over it.
  const opened = { from: 1, id: 402, group_id: 0 }
  const mine = async (as: number) => (await server.get('/groupons/mygroupon', {}, as)).data.data[0]!
  const situation = async (as: number, groupon_id = 402) => (await server.post('/groupons/situation', { groupon_id, type: 'kt_succ' }, as)).data

  it('is opened by the first who pays, and complete with the last', async () => {
    expect(await buy(60, opened)).toMatchObject(paid)
    const order = await mine(60)
    // The group still lacks a member, so there is no code for the visit yet. Of 128.00 in all,
    // 10.00 is paid and 118.00 remains.
    expect(order).toMatchObject({ groups_status: 0, verify_code: null, is_head: 1, payed_money: '10.00', leftover_price: '118.00' })
    // The app names the group buy by its own number or by the order's
    for (const id of [402, order.id]) expect(await situation(60, id)).toMatchObject({ groupon_status: 1, groupon_surplus_num: 1, owner_id: 60 })

    // The second payment fills the group: the places left go from 1 to 0, and the order of user 60
    // gets its twelve digits without any further call by that user.
    expect(await buy(61, { ...opened, group_id: order.group_id })).toMatchObject(paid)
    expect(await situation(61)).toMatchObject({ groupon_status: 2, groupon_surplus_num: 0, groupon_member: [{ name: nameOf(60) }, { name: nameOf(61) }] })
    expect(await mine(60)).toMatchObject({ groups_status: 1, verify_code: expect.stringMatching(/^\d{12}$/) as string, period_use: '2026-07-19' })
    // Two different refusals: user 62 comes to a full group, while user 60 is turned away although
    // group_id 0 asks for a new one.
    expect(await buy(62, { ...opened, group_id: order.group_id })).toBe('该团已满员')
    expect(await buy(60, opened)).toBe('您已参加该拼团')
  })

  it('tells nobody about the group of other people', async () => {
    // The server is new, so user 60 has no group here, unlike in the test above.
    expect(await situation(60)).toBeNull()
    expect(await situation(60, 6001)).toBeNull()
  })
})

describe('a flash sale', () => {
  const goods = { from: 2, id: 314 }
  const seen = async (as?: number) => (await server.get(path('/seckills/goods/:id', 314), {}, as)).data

  it('has fewer pieces with each payment, until none is left', async () => {
    // The sale is already running, so it starts at 0; its end is 395 minutes away, given as 23700
    // seconds.
    expect(await seen()).toMatchObject({ limited: 12, can_buy: 1, btn_text: '立即抢购', seckillInfo: { start_time: 0, end_time: 395 * 60 } })
    // User 50 orders while pieces are left but does not pay yet. The order holds no piece back, as
    // the twelve purchases below show.
    const late = await server.post('/marketing/orders', { ...buyer, ...goods }, 50)
    // Users 20 to 31 are twelve buyers for the twelve pieces.
    for (let user = 20; user < 32; user++) expect(await buy(user, goods)).toMatchObject(paid)
    expect(await seen()).toMatchObject({ limited: 0, can_buy: 0, btn_text: '已抢光' })
    // Whoever has bought sees that on the button, even though the goods are sold out.
    expect(await seen(20)).toMatchObject({ btn_text: '已抢购' })
    expect(await buy(51, goods)).toContain('已抢光')

    // Ordered in time, but others were faster to pay
    takePayment(server.world, orderOf(server.world, 50, late.data.order_id)!)
    // The money was taken, so is_pay is 1, but the order ends at -4 with a note and stays out of
    // the list of flash sale orders.
    expect((await server.get(path('/marketing/orders/:id', late.data.order_id), {}, 50)).data).toMatchObject({
      is_pay: 1,
      order_status: -4,
      note: expect.stringContaining('已抢光') as string,
    })
    expect((await server.get('/marketing/orders/seckill', {}, 50)).data.data).toEqual([])
  })

  it('gives way to the next one, which sells nothing before it begins', async () => {
    // Item 351 belongs to the next sale: refused now, it can be bought once the 395 minutes have
    // passed.
    expect(await buy(20, { ...goods, id: 351 })).toBe('秒杀还没有开始')
    server.pass(395 * 60_000)
    const { current, next } = (await server.get('/seckills/times')).data
    // Times are seconds from now, so the sale that has just begun starts at 0, and its end at 720
    // minutes is the start of its follower.
    expect([current, next]).toMatchObject([{ start_time: 0, end_time: 720 * 60 }, { start_time: 720 * 60 }])
    expect(await buy(20, { ...goods, id: 351 })).toMatchObject(paid)
    expect((await server.get('/seckills/goods', { is_next: 1 })).data.data[0]).toMatchObject({ id: 301, btn_text: '即将开始' })
  })
})
