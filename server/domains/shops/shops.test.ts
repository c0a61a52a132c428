/*
 * Checks the endpoints for local shops through a test server that is made anew before each test.
 * Replies are compared with each other or with the records in `app.world`, which the tests read
 * directly for what a reply does not tell. Fixed ids such as shop 1, coupon 21 and service 1001
 * belong to the sample records and must stay there for the tests to hold.
 */
import { beforeEach, expect, it } from 'vitest'
import { footprintsOf } from '../../records/footprints'
import { services, shops } from '../../records/shops'
import { testServer, type TestServer } from '../../testing'

const xiamen = 350200
/**
 * A customer who owns no shop: the last test expects no claim for this account.
 */
const user = 1
const here = { lat: 24.48, lng: 118.11 }
let app: TestServer
beforeEach(() => {
  app = testServer()
})

/**
 * Reads the category from the records by id, because the rows of `/lifebeauty/goodslist` do not
 * carry it.
 */
const categoryOf = ({ id }: { id?: number }) => services(app.world).find(id ?? 0)?.cate_id

/**
 * `query` is spread last, so a test can replace the city, page or limit. 50 is meant to bring the
 * whole list at once, for comparing lengths and order.
 */
const listed = async (query: object) => (await app.get('/lifebeauty/comstore', { city_id: xiamen, page: 1, limit: 50, ...query })).data

it('lists the shops of a kind or of a service, and all of them without a category', async () => {
  // With `prepare` the reply holds the choices for filters instead of shops. The category ids
  // below come from there, so they need not be written into the test.
  const { data: setup } = await app.get('/lifebeauty/storelist', { prepare: 1, city_id: xiamen })
  const [kind] = setup.cates
  const all = await listed({ cates: 0 })
  const ofKind = await listed({ cates: kind!.id })
  const withService = await listed({ cates: kind!.children[1]!.id })
  expect(ofKind.data.length).toBeLessThan(all.data.length)
  expect(withService.data.length).toBeGreaterThan(0)
  // Selling the service is not enough: each card found must also show it among its goods.
  for (const { goods } of withService.data) expect(goods.map(categoryOf)).toContain(kind!.children[1]!.id)
})

it('has the nearest first, keeps to a distance, and says nothing of a way that nobody walks', async () => {
  const near = await listed({ ...here, nearby: 3000 })
  const far = await listed(here)
  expect(near.data.length).toBeLessThan(far.data.length)
  // The shorter list must be the beginning of the longer one, which proves the order and the limit
  // of distance together.
  expect(far.data.slice(0, near.data.length).map(({ id }) => id)).toEqual(near.data.map(({ id }) => id))
  // The list runs from near to far, so the last shop is the farthest and has no time for the way.
  expect(far.data.at(-1)).toMatchObject({ locate_status: 0, distance_time: null })
})

it('finds where a coupon can be spent', async () => {
  const { data } = await app.get('/lifebeauty/storelist', { coupon_id: 21 })
  // Arrays must agree in length, so shop 2 has to be the only one found.
  expect(data).toMatchObject({ data: [{ id: 2 }], couponNote: '周二人最少，阿潮请你来。' })
})

it('shows a shop with its services by category, and what else there is nearby', async () => {
  const { data: shop } = await app.get('/lifebeauty/storedetail', { id: 1, ...here }, user)
  expect(shop.detail).toMatchObject({ busStr: '周一到周日 09:30-21:00', mobile: ['13800138003'] })
  expect(shop.more.data.map(({ id }) => id)).not.toContain(1)
  // The visit above was made as `user`, so it must now stand first among that account's
  // footprints.
  expect(footprintsOf(app.world, user, 7)[0]).toMatchObject({ object_id: 1 })
  const cate_id = shop.detail.serviceCate[0]!.id
  const { data: found } = await app.get('/lifebeauty/goodslist', { id: 1, cate_id })
  // Holds as long as all services of the category fit on one page.
  expect(found.total).toBe(found.data.length)
  for (const service of found.data) expect(categoryOf(service)).toBe(cate_id)
})

it('recommends other services than the one that is looked at', async () => {
  const { data } = await app.get('/lifebeauty/goodslist', { filter: 1001, page: 1, limit: 50 })
  expect(data.data.length).toBeGreaterThan(5)
  expect(data.data.map(({ id }) => id)).not.toContain(1001)
})

it('opens a service that was taken off sale, and refuses one that is gone', async () => {
  // Chosen by their flags and not by id; the sample records need at least one of each.
  const [off, gone] = [services(app.world).all.find((one) => !one.is_sale)!, services(app.world).all.find((one) => one.is_deleted)!]
  expect((await app.get('/lifebeauty/gooddetail', { id: off.id })).data).toMatchObject({ id: off.id })
  // Three ways to be refused: a deleted service, an id that nothing has, and an empty id.
  for (const id of [gone.id, 99_999, '']) expect((await app.get('/lifebeauty/gooddetail', { id })).code).toBe(1)
})

it('tells an owner of the shop, and everybody else that there is no claim', async () => {
  const owner = shops(app.world).find(1)!.user_id
  // This `code` lies inside `data` and tells the state of the claim: 201 for the owner, 0 for
  // anybody else. It is not the reply's own code.
  expect((await app.get('/lifebeauty/storeapprovestatus', {}, owner)).data).toMatchObject({ code: 201 })
  expect((await app.get('/lifebeauty/storeapprovestatus', {}, user)).data).toMatchObject({ code: 0 })
})
