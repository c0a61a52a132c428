/*
 * Follows a prize from the raffle to its receiver: drawing, sharing for another draw, paying, and
 * what happens without payment. The helpers near the top go through the endpoints as one member,
 * on a server that is new for each test. The results of the draws are repeatable, and the tests of
 * payment build on that, because win needs goods to come second. Payment is simulated, and the
 * clock is moved by hand to get past confirmation and delivery.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { dewbitOf } from '../../records/dewbit'
import { day, minute } from '../../records/times'
import { testServer, type TestServer } from '../../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const [member, other] = [2, 3]
const raffle = { id: 1 }

const draw = (id = 1) => server.post('/lottery/lotterys', { id }, member)
const left = async () => (await server.get('/lottery/lottery_detail', raffle, member)).data.lottery_times
const orders = async (as = member) => (await server.get('/lottery/user_order_list', {}, as)).data.data

describe('a raffle', () => {
  it('turns so often a day, once more for whoever shares it, and then no more', async () => {
    // The draws are awaited one by one, so lave_times counts down in a known order.
    const won = [await draw(), await draw(), await draw()]
    expect(won.map(({ data }) => data.lave_times)).toEqual([2, 1, 0])
    expect(await draw()).toMatchObject({ code: 1, data: null })

    expect((await server.post('/lottery/share_times', raffle, member)).code).toBe(0)
    // The second share on the same day is refused and leaves the one extra draw as it was.
    expect((await server.post('/lottery/share_times', raffle, member)).code).toBe(1)
    expect(await left()).toBe(1)
    server.pass(day)
    // The new day starts with 3 again, not 4: the draw gained by sharing and not used does not
    // carry over.
    expect(await left()).toBe(3)
  })

  it('books Dewbit at once and keeps goods until they are paid', async () => {
    const before = dewbitOf(server.world, member)
    const won = [await draw(), await draw()].map(({ data }) => data.name)
    // The first draw brings Dewbit and the second goods. The balance therefore grows by 20, and
    // the list of orders holds one prize.
    expect(won).toEqual(['20 Dewbit', '真丝眼罩'])
    expect(dewbitOf(server.world, member)).toBe(before + 20)
    expect(await orders()).toMatchObject([{ status: 1, prize_money: '9.90' }])
  })

  it('is closed when it is over', async () => {
    expect(await draw(2)).toMatchObject({ code: 1, message: '活动已结束' })
  })
})

describe('a prize', () => {
  // A complete receiver with a price of its own, 0.01, which the server must ignore. The empty
  // receipt_id makes it use the typed address.
  const typed = {
    name: '林晓禾',
    mobile: '13800138002',
    province_id: '350000',
    city_id: '350200',
    area_id: '350203',
    address: '湖滨南路 258 号',
    receipt_id: '',
    prize_money: '0.01',
  }
  // The prize comes from a raffle and is still paid under /bargain, as this endpoint serves both
  // sources. The spread of beside comes last, so a case can replace any typed field.
  const announce = (id: number, beside = {}, as = member) => server.post('/bargain/orders', { id, pay_type: 2, ...typed, ...beside }, as)
  const detail = async (id: number) => (await server.get('/lottery/user_order_detail', { id }, member)).data

  // Two draws are needed because the first yields Dewbit, which makes no order.
  async function win() {
    await draw()
    await draw()
    return (await orders())[0]!.id
  }
  const simulated = async <Data>(path: string, order_info: unknown) => (await server.simulated<Data>(path, { provider: 'wxpay', order_info })).data

  it('costs what the server says, is paid once, and is sent to its receiver', async () => {
    const id = await win()
    const { pay_data } = (await announce(id)).data
    // The bill shows the prize's own price and not the 0.01 that was sent.
    expect(await simulated('bill', pay_data)).toMatchObject({ amount: 9.9 })
    await simulated('pay', pay_data)
    // No time has passed since paying, so the payment is taken but not confirmed.
    expect(await detail(id)).toMatchObject({ status: 2, fail_name: '正在确认付款' })
    // Tries to change the receiver after payment; the detail below still names the first one.
    expect(await announce(id, { name: '别人' })).toMatchObject({ message: 'Error' })
    // One minute covers the confirmation and the 40 seconds until a parcel counts as sent.
    server.pass(minute)
    expect(await detail(id)).toMatchObject({
      fail_name: '已发货',
      user_name: '林晓禾',
      user_address: '福建省厦门市思明区湖滨南路 258 号',
      after_no: expect.stringMatching(/^LD\d+$/),
    })
  })

  it.each([
    ['without a street', { address: '' }, member],
    ['to a saved address of somebody else', { receipt_id: 1 }, member],
    ['for a stranger', {}, other],
  ])('is not sold %s', async (_case, beside, as) => {
    // The order is won by the member in all three cases. In the last one somebody else tries to
    // pay for it.
    expect(await announce(await win(), beside, as)).toMatchObject({ message: 'Error', data: null })
  })

  it('goes to the saved address that was chosen, whatever else was typed', async () => {
    const saved = {
      receiver_name: '陈屿',
      receiver_mobile: '13911112222',
      province_code: '330000',
      city_code: '330100',
      district_code: '330106',
      region: '浙江省/杭州市/西湖区',
      address: '文三路 1 号',
    }
    await server.post('/receiver/set', saved, member)
    const [address] = (await server.get('/receivers', {}, member)).data.data
    const id = await win()
    // The typed name and street are sent along as well, so this shows that the saved address wins.
    await announce(id, { receipt_id: address?.id })
    expect(await detail(id)).toMatchObject({ user_name: '陈屿', user_address: '浙江省杭州市西湖区文三路 1 号' })
  })

  it('is lost after a week without payment', async () => {
    const id = await win()
    // Exactly seven days is already too late, both for the status and for paying.
    server.pass(7 * day)
    expect(await detail(id)).toMatchObject({ status: 4 })
    expect(await announce(id)).toMatchObject({ message: 'Error' })
  })
})
