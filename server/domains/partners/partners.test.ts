/*
 * Drives the partner endpoints through a test server and checks what comes back after changes to
 * orders, reviews and the client book. The number handed to a call last is the calling member: 2
 * is a partner from the start, 1 becomes one in the first test. Each test builds its own server,
 * so nothing done in one reaches the next. Reviews and crediting wait for the app's clock, so a
 * test moves it with `app.pass` before it looks at the result.
 */
import { expect, it } from 'vitest'
import { clientBook } from '../../records/client-book'
import { treatmentOrders } from '../../records/goods-orders'
import { yuan } from '../../records/money'
import { clinicOffers } from '../../records/offers'
import { takePayment, use } from '../../records/orders'
import { verdict } from '../../records/reviews'
import { testServer } from '../../testing'

const profile = { sex: 2, true_name: '周青', name: '青青', wx_num: 'zq', age: '30', birthday: '1996-01-01', province_id: 350000, city_id: 350200, job: '店长' }

it('makes a member a partner once the profile is complete, bound to whoever invited them', async () => {
  const app = testServer()
  expect((await app.get('/partner/index', {}, 1)).code).toBe(1)
  expect((await app.get('/parent/info', { invite_code: 'hezi88' }, 1)).data).toMatchObject({ is_self: 0, name: '禾子' })
  expect((await app.post('/partner/set_info', { ...profile, job: '' }, 1)).code).toBe(1)
  // The phone's own city is not the partner's
  expect((await app.post('/partner/set_info', { ...profile, province_id: '' }, 1)).code).toBe(1)

  // The same invitation code as above, now in capitals. The last line of this test expects member
  // 1 among the partners of member 2, so the case of the letters must not matter.
  expect((await app.post('/partner/set_info', { ...profile, invite_code: 'HEZI88' }, 1)).code).toBe(0)
  const state = async () => (await app.get('/partner/index', {}, 1)).data.is_enable.value
  expect(await state()).toBe(2)
  // The verdict has to be set before the clock moves, because the waiting review is decided during
  // those ten seconds. The state goes from 2 to 0 with a refusal, and to 1 once the refusal is
  // empty and the profile was sent again.
  verdict(app.world).refusal = '资料不清楚'
  app.pass(10_000)
  expect(await state()).toBe(0)
  verdict(app.world).refusal = ''
  await app.post('/partner/set_info', profile, 1)
  app.pass(10_000)
  expect(await state()).toBe(1)
  expect((await app.get('/partner/invite', {}, 2)).data.partner_child.map(({ id }) => id)).toContain(1)
})

it('shows commissions to their partner alone, and the library’s posts nowhere else', async () => {
  const app = testServer()
  const [first] = (await app.get('/commission/list', { type: 1 }, 2)).data
  expect((await app.get('/commission/detail', { id: first!.id }, 2)).data).toMatchObject({ is_settlement: 0 })
  expect((await app.get('/commission/detail', { id: first!.id }, 1)).code).toBe(1)

  const [shown] = (await app.post('/marketing/tools', { type: 0 }, 2)).data.data
  // With a small limit this check could pass merely because the post stood on a later page.
  const listed = (await app.post('/article/getList', { limit: 100 })).data.data
  expect(listed.some(({ id }) => id === shown!.id)).toBe(false)
})

it('credits a commission once the client can’t take the money back any more', async () => {
  const app = testServer()
  const home = async () => (await app.get('/partner/index', {}, 2)).data
  const pending = async () => (await app.get('/commission/list', { type: 1 }, 2)).data
  // Both are read before the clock moves, since after eight days the pending list is empty and its
  // sum couldn't be taken any more.
  const [before, waiting] = [await home(), await pending()]
  app.pass(8 * 24 * 3_600_000)
  expect(await pending()).toEqual([])
  const credited = waiting.reduce((sum, { commission_price }) => sum + Number(commission_price), 0)
  // The amounts are decimal texts turned into floating point numbers, so their sum may differ in
  // the last digits.
  expect(Number((await home()).amount)).toBeCloseTo(Number(before.amount) + credited, 5)
})

it('gives a partner a share of what a client from the book spent', async () => {
  const app = testServer()
  const commissions = async () => (await app.get('/commission/list', { type: 1 }, 2)).data
  const visit = () => {
    const order = treatmentOrders.place(app.world, { user_id: 20, offer: clinicOffers(app.world, 3)[0]!, phone: '13800138020' })
    takePayment(app.world, order)
    use(app.world, order)
    return order.offer.price
  }
  const before = await commissions()
  visit()
  // The treatment was paid for and used, but nobody in the book has this phone number yet, so no
  // commission arises.
  expect(await commissions()).toEqual(before)

  clientBook(app.world).clients.add({ ...clientBook(app.world).clients.all[0]!, name: '温青', telphone: '13800138020' })
  const price = visit()
  const [newest, ...others] = await commissions()
  // Four percent of the price, rounded to a whole cent: 100,000 cents give 4,000, which is 40
  // yuan. The new commission stands first and those from before stay as they were.
  expect([newest!.commission_price, others]).toEqual([yuan(Math.round(price / 25)), before])
  expect((await app.get('/commission/detail', { id: newest!.id }, 2)).data).toMatchObject({ customer: { name: '温青' }, order: { deal_price: yuan(price) } })
})
