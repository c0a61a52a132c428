/*
 * Tests the goods and evaluation endpoints through a test server, as a client would call them, and
 * looks into the records where a reply does not tell enough. They cover footprints and favourites,
 * refusals, the filters and order of the goods list, and likes. Expected values are mostly derived
 * from the first reply or the records, so they do not depend on particular sample data.
 */
import { beforeEach, expect, it } from 'vitest'
import { footprintsOf } from '../../records/footprints'
import { treatments } from '../../records/treatments'
import { testServer, type TestServer } from '../../testing'

const user = 1
const other = 2
let app: TestServer
// Each test gets its own server, so likes, favourites and footprints of one test are not carried
// into the next.
beforeEach(() => {
  app = testServer()
})

it('remembers what a user opened and kept, for that user alone', async () => {
  await app.get('/get_goods_info', { goods_id: 5 }, user)
  // The user may or may not have kept treatment 3 at the start, so the expected message and flag
  // are the opposite of what is read here.
  const before = (await app.get('/get_goods_info', { goods_id: 3 }, user)).data.favorite
  const kept = await app.get('/save_goods_favorite', { goods_id: 3 }, user)
  expect(kept.message).toBe(before ? '已取消收藏' : '收藏成功')
  expect((await app.get('/get_goods_info', { goods_id: 3 }, user)).data.favorite).toBe(1 - Number(before))
  expect((await app.get('/get_goods_info', { goods_id: 3 })).data.favorite).toBe(0)

  // Treatment 5 was opened first and 3 after it, repeatedly, so the newest-first list must begin
  // with 3, 5. Guests leave nothing under id 0.
  const opened = (id: number) => footprintsOf(app.world, id, 1).map(({ object_id }) => object_id)
  expect(opened(user).slice(0, 2)).toEqual([3, 5])
  expect(opened(other)).not.toContain(3)
  expect(opened(0)).toEqual([])
})

it('refuses what was deleted or never was, and shows what was only taken off sale', async () => {
  const [deleted, off] = [treatments(app.world).all.find((one) => one.is_deleted)!, treatments(app.world).all.find((one) => !one.is_sale)!]
  // Besides the deleted one, an unknown id, an empty text and a text that is no number must all be
  // refused with code 1.
  for (const goods_id of [deleted.id, 99_999, '', '1 or 1=1']) expect((await app.get('/get_goods_info', { goods_id })).code).toBe(1)
  expect((await app.get('/get_goods_info', { goods_id: off.id })).data.is_sale).toBe(0)
  // The list is asked for the clinic of the withdrawn treatment itself; otherwise its absence
  // would prove nothing.
  const listed = await app.get('/get_goods_list', { company_id: off.company_id, limit: 100 })
  expect(listed.data.map(({ id }) => id)).not.toContain(off.id)
})

// The first case pairs clinic 4 with a city id and expects rows of that clinic all the same. The
// second checks that both ends of the price range are respected.
it.each([
  ['all of a clinic, wherever the phone is', { company_id: 4, city_id: 110100 }, (row: { id: number }) => treatments(app.world).find(row.id)?.company_id === 4],
  [
    'a price range',
    { city_id: 350200, price_range_min: 500, price_range_max: 1000 },
    (row: { sale_price: unknown }) => Number(row.sale_price) >= 500 && Number(row.sale_price) <= 1000,
  ],
])('lists %s', async (_, filter, fits) => {
  const { data, meta } = await app.get('/get_goods_list', { ...filter, sort: 4, limit: 100 })
  const prices = data.map(({ sale_price }) => Number(sale_price))
  expect(data.length).toBeGreaterThan(2)
  expect(data.every(fits)).toBe(true)
  expect(prices).toEqual(prices.toSorted((a, b) => a - b))
  // Total and length agree only if everything found fits on the one page of 100.
  expect(meta?.total).toBe(data.length)
})

it('counts a like once for each user and takes it back', async () => {
  const first = async (as?: number) => (await app.get('/good/appraise/list', { goods_id: 1 }, as)).data.data[0]!
  const { id, isLike, like_num } = await first(user)
  expect((await app.post('/good/appraise/like', { id })).code).toBe(401)
  // Someone who already likes it takes the like back first, so the count may move either way.
  const change = isLike ? -1 : 1
  expect((await app.post('/good/appraise/like', { id }, user)).data).toEqual({ isLike: 1 - isLike, like_num: like_num + change })
  // A guest sees the changed count but never a like of their own.
  expect(await first()).toMatchObject({ isLike: 0, like_num: like_num + change })
  expect((await app.post('/good/appraise/like', { id }, user)).data).toEqual({ isLike, like_num })
})
