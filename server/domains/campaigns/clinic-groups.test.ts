/*
 * Follows a clinic's group buy from the first payment to the complete group, and checks refusals,
 * cancelled orders, privacy and the clinic's list. The helpers wrap one endpoint each, apart from
 * buy, which orders, lets the money arrive and reads the status. A fresh server before each test
 * keeps orders and the clock apart.
 */
import { beforeEach, expect, it } from 'vitest'
import { path } from '@/api/path'
import { orderOf, takePayment } from '../../records/orders'
import { testServer, type TestServer } from '../../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

/** Two people, at the first clinic. */
const goods = 202
/**
 * A complete request for one person. Tests change single fields through order, which also adds
 * group_id 0 to open a new group.
 */
const buyer = {
  from: 1,
  id: goods,
  name: '林晓禾',
  mobile: '13800138001',
  pay_type: 2,
  province_id: 350000,
  city_id: 350200,
  area_id: 350203,
  address: '云帆路 9 号',
}

/**
 * change is spread last, so it can replace any field, group_id included.
 */
const order = (as: number, change: object = {}) => server.post('/company/group_order', { ...buyer, group_id: 0, ...change }, as)

/**
 * Returns the payment status after a successful purchase, or the words of the refusal. That lets
 * one helper serve both kinds of expectation.
 */
async function buy(as: number, change?: object) {
  const reply = await order(as, change)
  const { data } = reply
  if (!data) return 'sms' in reply ? String(reply.sms) : ''
  // Stands in for the payment provider: the money is booked straight on the order, and three
  // seconds pass before the status is asked.
  takePayment(server.world, orderOf(server.world, as, data.order_id)!)
  server.pass(3000)
  return (await server.get(path('/company/group_order_status/:id', data.order_id), {}, as)).data
}

const paid = { is_pay: 1, order_status: 3 }
const situation = async (as: number, id = goods) => (await server.get('/company/group_situation', { id, type: 'kt_succ', head_id: 0 }, as)).data
/**
 * user_id names the person whose group is wanted; as is whoever looks, by default a guest.
 */
const invited = async (user_id: number, groupon_id = goods, as?: number) => (await server.post('/company/invite', { groupon_id, user_id }, as)).data
const seen = async (as?: number) => (await server.get('/company/group_detail', { id: goods }, as)).data

it('opens a group with the first payment and completes it with the friend’s, by any number that the app has for it', async () => {
  const before = await seen(60)
  expect(before).toMatchObject({ status: 1, if_buy: 0, btn_show: '发起拼团' })
  expect(await buy(60)).toMatchObject(paid)
  // The buyer counts at once, before the group is complete.
  expect(await seen(60)).toMatchObject({ if_buy: 1, groupon_count: before.groupon_count + 1 })
  expect(await situation(60)).toMatchObject({ groupon_status: 1, group_surplus_num: 1, group_button: '邀请好友参团' })

  const { group_id } = (await invited(60))!
  const mine = (await server.get('/groupons/mygroupon', {}, 60)).data.data[0]!
  // mine.id is the number of the order, group_id that of the group. Both must lead person 61 to
  // the same group.
  for (const id of [group_id, mine.id]) expect(await invited(60, id, 61)).toMatchObject({ group_id, status: 0, if_buy: 0, btn_show: '立即参团' })

  expect(await buy(61, { group_id })).toMatchObject(paid)
  // With two of two people nobody is missing, and -1 replaces the countdown. The number of the
  // campaign and that of the group give the same answer.
  for (const id of [goods, group_id]) expect(await situation(61, id)).toMatchObject({ groupon_status: 2, group_surplus_num: 0, groupon_end_time: -1 })
  expect(await buy(62, { group_id })).toBe('该团已满员')
  // This order asks for a new group, yet person 61 already takes part in this group buy.
  expect(await buy(61)).toBe('您已参加该拼团')
})

// Each case spoils one field of a good order. 403 exists, but as a campaign of the platform.
it.each([
  [{ province_id: '' }, '请选择地区'],
  [{ address: '' }, '请填写详细地址'],
  [{ mobile: '123' }, '手机号格式有误'],
  [{ id: 403 }, '该活动不存在'],
])('refuses an order with %j: %s', async (change, words) => expect(await buy(60, change)).toBe(words))

it('closes an order whose payment failed, unless the money came', async () => {
  // The order is placed without takePayment, so it is still unpaid.
  const { order_id } = (await order(60)).data!
  const tell = (as: number) => server.post('/company/order_deal', { order_id }, as)
  const status = async () => (await server.get(path('/company/group_order_status/:id', order_id), {}, 60)).data
  // A stranger's report is refused and must leave the status at 0; only the owner's moves it to
  // -1.
  expect((await tell(61)).code).toBe(1)
  expect(await status()).toMatchObject({ order_status: 0 })
  await tell(60)
  expect(await status()).toMatchObject({ order_status: -1 })
})

it('tells nobody about the group of other people', async () => {
  // Somebody's group of two, and one of the platform
  expect([await situation(60, 5016), await invited(60, 5016), await invited(14, 5001)]).toEqual([null, null, null])
  // The same number works for member 47, so the refusal above comes from membership and not from
  // an unknown group.
  expect(await invited(47, 5016)).toMatchObject({ group_id: 5016 })
})

it('lists what a clinic offers, with the people who wait for others', async () => {
  const { data } = (await server.get('/company/group_list', { id: 1 })).data
  // orders holds one picture for each waiting person, so its length matches group_count.
  expect(data).toMatchObject([{ id: 201, group_price: '1580.00', group_count: 2, orders: [expect.any(String), expect.any(String)] }, { id: 202 }, { id: 203 }])
})
