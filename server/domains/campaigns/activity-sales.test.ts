/*
 * Checks the seeded activity sale 1: the filters and order of its goods, the stock after a paid
 * order, and its end. The clock is moved with server.pass, which takes milliseconds.
 */
import { expect, it } from 'vitest'
import { clinicOffers } from '../../records/offers'
import { treatmentOrders } from '../../records/goods-orders'
import { takePayment } from '../../records/orders'
import { testServer } from '../../testing'

it('shows what each tab has, by city, project and price, and counts what is sold', async () => {
  const server = testServer()
  const list = async (filter: object = {}, as?: number) =>
    (await server.get('/get_activity_goods_list', { activity_id: 1, type: '1', limit: 20, ...filter }, as)).data.data
  expect(await list({ city_id: 350100, project_id: 1 })).toMatchObject([
    { id: 110, city_name: '福州', act_end: 0, is_buy: true, can_buy: true, remain_num: 15 },
  ])
  // Prices are texts, and as texts 100 would sort before 20, hence the conversion.
  const prices = (await list({ sort: 3 })).map(({ sale_price }) => Number(sale_price))
  expect(prices).toEqual(prices.toSorted((one, other) => one - other))

  // One paid order takes the stock from 15 to 14 for everybody, but only its buyer, user 20, loses
  // can_buy; user 21 still has it.
  const order = treatmentOrders.place(server.world, { user_id: 20, offer: clinicOffers(server.world, 110)[0]!, phone: '13800138001' })
  takePayment(server.world, order)
  server.pass(3000)
  expect(await list({ city_id: 350100 }, 20)).toMatchObject([{ remain_num: 14, can_buy: false }])
  expect(await list({ city_id: 350100 }, 21)).toMatchObject([{ remain_num: 14, can_buy: true }])
})

it('is over for everybody at its end', async () => {
  const server = testServer()
  // 7680 minutes are 5 days and 8 hours. At that moment the sale counts as over, yet its title is
  // still served.
  server.pass(7680 * 60_000)
  expect((await server.get('/get_acitvity_info', { activity_id: 1 })).data).toMatchObject({ activity_success: false, activity_info: { title: '换季养肤周' } })
})
