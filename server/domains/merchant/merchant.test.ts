/*
 * Drives the shop owner's endpoints through claims, orders, products and the shop's details, as an
 * owner, a newcomer or a customer. Each test gets a fresh server, so no claim or change carries
 * over. What is submitted takes effect only once server.pass has let the review's time go by, so
 * tests look both before and after it. The helpers send a valid form and let a case replace single
 * fields.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { accountOf } from '../../records/accounts'
import { allOrders, stateOf, state } from '../../records/orders'
import { told, testServer, type TestServer } from '../../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

/**
 * Runs shop 1 but not shop 2, which the access tests below rely on.
 */
const owner = 3
/**
 * Has no shop at the start, so this member can claim one and plays the outsider in the other
 * tests.
 */
const newcomer = 5
/**
 * The time handed to server.pass, enough for a waiting review to be decided.
 */
const review = 10_000

describe('a claim', () => {
  // Complete papers for a shop without an owner, so a claim passes the checks unless a case spoils
  // it.
  const proof = { store_id: 3, license_type: 1, business_license: 'a.jpg', id_card_facade: 'b.jpg', id_card_reverse: 'c.jpg', accept: true }
  const status = async (as = newcomer) => (await server.get('/lifebeauty/storeapprovestatus', {}, as)).data
  const claim = (beside = {}, as = newcomer) => server.post('/lifebeauty/approvestore', { ...proof, ...beside }, as)

  it('makes its owner once it has passed, and nobody else', async () => {
    expect(await status()).toEqual({ code: 0 })
    expect((await claim()).code).toBe(0)
    // Its answer got lost: the same claim, not a second one
    expect((await claim()).code).toBe(0)
    // Another member may claim the same shop while the first claim waits; who gets it is settled
    // by the reviews.
    expect((await claim({}, 6)).code).toBe(0)
    expect(await status()).toMatchObject({ code: 201, url: 'pagesC/life/index' })
    // A waiting claim doesn't open the shop's endpoints yet.
    expect((await server.get('/lifebeauty/storeinfo', {}, newcomer)).code).not.toBe(0)

    // Both claims are decided in this span. The newcomer's passes and takes the shop, so member 6
    // is refused and sent back to the form.
    server.pass(review)
    expect(await status()).toMatchObject({ url: 'pagesC/shop/index' })
    expect(await status(6)).toMatchObject({ url: 'pagesC/settle-in/adopt' })
    expect(accountOf(server.world, newcomer)?.life_beauty_user).toBe(1)
    expect((await server.get('/lifebeauty/storeinfo', {}, newcomer)).data).toMatchObject({ store: { id: 3 } })
  })

  it('that was refused tells why, and can be corrected', async () => {
    // Set before the claim is made, so that its review ends with this reason.
    await server.simulated('reviews', { refusal: '执照照片看不清' })
    await claim()
    server.pass(review)
    expect(await status()).toMatchObject({ note: '执照照片看不清', url: 'pagesC/settle-in/adopt' })
    // The form gets the refused claim back with its papers, so they needn't all be sent anew.
    expect((await server.post('/lifebeauty/approvestore', { prepare: 1 }, newcomer)).data).toMatchObject({
      approve: { content: { store_id: 3, business_license: 'a.jpg' } },
    })
    // A refused claim doesn't block the next one, which becomes the latest and turns the status
    // back to waiting.
    expect((await claim({ business_license: 'd.jpg' })).code).toBe(0)
    expect(await status()).toMatchObject({ url: 'pagesC/life/index' })
  })

  // Each case spoils one field of an otherwise valid claim, so the refusal can only come from that
  // field.
  it.each([
    ['a shop that has its owner', { store_id: 1 }],
    ['a missing paper', { id_card_facade: '' }],
    ['terms that were not accepted', { accept: false }],
  ])('is turned down for %s', async (_case, beside) => {
    expect((await claim(beside)).code).not.toBe(0)
    // The status is still code 0, which shows that the faulty claim was turned down before it was
    // stored.
    expect(await status()).toEqual({ code: 0 })
  })
})

describe('the shop’s orders', () => {
  // The high limit makes room for many orders on one page, as the next test picks the one at index
  // 20.
  const list = async (data = {}) => (await server.get('/lifebeauty/smorderlist', { store_id: 1, limit: 100, ...data }, owner)).data

  it('are found by state, day, phone and number', async () => {
    const { data: all } = await list()
    const one = all[20]!
    // The first ten characters of the time are its day, which is what the filter takes.
    const [day, number] = [String(told(one, 'created_at')).slice(0, 10), told(one, 'order_no')]
    // Read the double negation as: no order in the list has a status other than 10.
    expect((await list({ order_status: 10 })).data.map((order) => told(order, 'order_status'))).toEqual(
      expect.not.arrayContaining([expect.not.objectContaining({ value: 10 })]),
    )
    // The same day as start and end has to give all of that day's orders, so the end counts in
    // full.
    expect((await list({ new_time_start: day, new_time_end: day })).data).toEqual(all.filter((order) => String(told(order, 'created_at')).startsWith(day)))
    // An order number finds exactly one order, while a phone number may belong to several, so the
    // next check asks only that this one is among them.
    expect((await list({ search: number })).data).toEqual([one])
    expect((await list({ search: one.user_mobile })).data).toContainEqual(one)
  })

  it('bring their money with the visit', async () => {
    const finance = async () => (await server.get('/lifebeauty/financeconfig', { store_id: 1 }, owner)).data
    // Needs a paid order that hasn't been used, since its money is still pending and its code can
    // be redeemed.
    const order = allOrders(server.world).find((one) => one.kind === 'service' && one.offer.seller.id === 1 && stateOf(server.world, one) === state.paid)!
    const before = await finance()
    expect((await server.post('/lifebeauty/checkordercode', { code: order.code, store_id: 1 }, owner)).code).toBe(0)
    const after = await finance()
    // Prices are in hundredths and the shop keeps 94 percent: a deposit of 10,000 less a discount
    // of 1,000 is 90 yuan, of which 84.6 are earned.
    const earned = ((order.offer.deposit - order.discount) / 100) * 0.94
    expect(Number(after.wallets) - Number(before.wallets)).toBeCloseTo(earned)
    // The visit moves the money rather than creating it: what the wallet gains, the pending amount
    // loses.
    expect(Number(before.pendingAmount) - Number(after.pendingAmount)).toBeCloseTo(earned)
    // The list puts the latest visit first, so the order just redeemed leads the settled ones.
    expect((await server.get('/lifebeauty/financelist', { store_id: 1, status: 2 }, owner)).data.data[0]?.id).toBe(order.id)
  })

  it.each([
    '/lifebeauty/smorderlist',
    '/lifebeauty/financeconfig',
    '/lifebeauty/financelist',
    '/lifebeauty/smgoodslist',
    '/lifebeauty/approvegoodslist',
  ] as const)('%s is for the owner alone', async (path) => {
    expect((await server.get(path, { store_id: 1 }, newcomer)).code).not.toBe(0)
    // Running one shop isn't enough: asking for another one is refused as well.
    expect((await server.get(path, { store_id: 2 }, owner)).code).not.toBe(0)
  })
})

describe('a product', () => {
  const form = {
    name: '肩颈热敷',
    cate_id: 200102,
    sale_price: '99',
    market_price: '139.5',
    image_url: 'x.jpg',
    gallery: ['x.jpg'],
    content: [
      { type: 'text', content: '热敷二十分钟。' },
      { type: 'img', image: 'y.jpg' },
    ],
  }
  // Without a table_id the form stands for a new product; with one it changes the product of that
  // id.
  const submit = (beside = {}) => server.post('/lifebeauty/approvegood', { store_id: 1, ...form, ...beside }, owner)
  const sold = async () => (await server.get('/lifebeauty/goodslist', { id: 1, limit: 100 })).data.data
  const audits = async (status = -1) => (await server.get('/lifebeauty/approvegoodslist', { store_id: 1, status }, owner)).data.data

  it('is sold once its review has passed, and changed by another one', async () => {
    await submit()
    // Sent twice on purpose: the repeat must not leave a second entry among the waiting ones.
    await submit()
    expect(await audits(0)).toHaveLength(1)
    expect((await sold()).some(({ goods_name }) => goods_name === form.name)).toBe(false)
    server.pass(review)
    const created = (await sold()).find(({ goods_name }) => goods_name === form.name)!
    // Once passed, the submission carries the id of the product it created, which ties the two
    // together for later changes.
    expect((await audits(1))[0]?.table_id).toBe(created.id)

    await submit({ table_id: created.id, name: '肩颈热敷 40分钟' })
    // A different change to the same product is refused while the first one waits, and the name
    // found after the review is that of the first.
    expect((await submit({ table_id: created.id, name: '另一个名字' })).code).not.toBe(0)
    server.pass(review)
    expect((await sold()).find(({ id }) => id === created.id)?.goods_name).toBe('肩颈热敷 40分钟')
  })

  it('that was withdrawn in time never shows', async () => {
    await submit()
    const [waiting] = await audits(0)
    // Has to happen before the review's time is over, as only a waiting submission is withdrawn
    // here.
    expect((await server.post('/lifebeauty/revokeapprove', { id: waiting!.id }, owner)).data).toBe(true)
    // Lets the usual time go by all the same, to show that the withdrawn product isn't put on sale
    // afterwards.
    server.pass(review)
    expect((await sold()).some(({ goods_name }) => goods_name === form.name)).toBe(false)
    // The withdrawn submission isn't lost: it is listed under status 8.
    expect((await audits(8))[0]?.id).toBe(waiting!.id)
  })

  it('can be deleted only when it is off sale', async () => {
    // While the product is on sale, deleting answers false; after it is taken off sale below, the
    // same call answers true.
    expect((await server.post('/lifebeauty/del', { id: 1001 }, owner)).data).toBe(false)
    await server.post('/lifebeauty/sale', { id: 1001, sale: 0 }, owner)
    expect((await sold()).some(({ id }) => id === 1001)).toBe(false)
    expect((await server.post('/lifebeauty/del', { id: 1001 }, owner)).data).toBe(true)
    // A deleted product can't be brought back by putting it on sale.
    expect((await server.post('/lifebeauty/sale', { id: 1001, sale: 1 }, owner)).code).not.toBe(0)
  })
})

describe('a shop’s own details', () => {
  const shown = async () => (await server.get('/lifebeauty/storedetail', { id: 1 })).data.detail
  const change = async (beside = {}, as = owner) => {
    // Always read as the owner, even when somebody else sends the change, so that a refusal comes
    // from the join endpoint and not from this one.
    const { data } = await server.get('/lifebeauty/storeedit', {}, owner)
    // The form comes back almost as it was read, but category, days, facilities and payments go
    // out as plain ids, the shape in which join reads them.
    const sent = { ...data, cate_id: data.cate.id, mobile: '13800138003', business_days: [1, 2], facilities: [5], consumes: [], ...beside }
    return server.post('/lifebeauty/join', { ...sent, store_id: 1, table_id: 1 }, as)
  }

  it('change for customers once the review has passed', async () => {
    const before = await shown()
    expect((await change({ address: '厦门市湖里区五缘湾 6 号' }, newcomer)).code).not.toBe(0)
    expect((await change({ address: '厦门市湖里区五缘湾 6 号' })).code).toBe(0)
    // A second change is refused while the first waits, and customers still see the old details
    // until the review has passed.
    expect((await change({ name: '别的名字' })).message).toBe('已存在审核记录')
    expect(await shown()).toEqual(before)
    server.pass(review)
    // Customers get the sent values in another form: the address without its city, days 1 and 2 as
    // a range, and facility 5 by its name.
    expect(await shown()).toMatchObject({ address: '湖里区五缘湾 6 号', busStr: '周一到周二 09:30-21:00', facilitieNames: [{ name: '充电' }] })
  })

  it('stay when the review refuses the change, and the owner reads why', async () => {
    const before = await shown()
    // Set before the change is sent, so that its review refuses it for this reason.
    await server.simulated('reviews', { refusal: '地址不存在' })
    await change()
    server.pass(review)
    expect(await shown()).toEqual(before)
    // Status 9 lists the refused changes, and the reason reaches the owner as the remark.
    const { data } = await server.get('/lifebeauty/storeapprovelist', { store_id: 1, status: 9 }, owner)
    expect(data.data[0]?.remark).toBe('地址不存在')
  })
})
