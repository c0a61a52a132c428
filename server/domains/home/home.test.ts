/*
 * Tests the home page through a test server: the merchant feed, distances, the flash sale, naming
 * a city, greetings and update offers. The feed tests read all pages through a shared helper,
 * since one reply holds only part of the clinics. The rest compare single replies, with the
 * server's clock moved forward where time matters.
 */
import { expect, it } from 'vitest'
import { version as latest } from '../../../package.json' with { type: 'json' }
import { testServer, type TestServer } from '../../testing'

interface FeedPage {
  data: { show_area: string; company: { id: number; name: string; distance: string; locate_status: number }; goods: { id: number }[]; coupons: string[] }[]
  current_page: number
  last_page: number
}

/**
 * Starts with one page assumed and takes the true number from each reply. The server caps a page
 * at 10 although 20 are asked for, so 23 clinics would arrive as 10, 10 and 3. `page` stands after
 * the spread so that a query cannot override it.
 */
async function wholeFeed(app: TestServer, query: Record<string, unknown>) {
  const rows: FeedPage['data'] = []
  for (let page = 1, last = 1; page <= last; page++) {
    const { data } = await app.get('/index/primecompany_goods', { limit: 20, ...query, page })
    rows.push(...data.data)
    last = data.last_page
  }
  return rows
}

it('feeds the clinics of one city or of all, each once, and only those that sell in the chosen category', async () => {
  const app = testServer()
  const xiamen = await wholeFeed(app, { city_id: 350200, catalog_id: 0 })
  expect(xiamen.length).toBeGreaterThan(10)
  expect(xiamen.every(({ company }) => company.name.startsWith('厦门'))).toBe(true)

  // City 0 means no restriction. Comparing the number of distinct ids with the number of rows
  // shows that no clinic repeats across pages.
  const everywhere = await wholeFeed(app, { city_id: 0, catalog_id: 0 })
  expect(everywhere.length).toBeGreaterThan(xiamen.length)
  expect(new Set(everywhere.map(({ company }) => company.id)).size).toBe(everywhere.length)

  // Fewer rows than the whole city, but more than none, shows that the category really filters.
  const dental = await wholeFeed(app, { city_id: 350200, catalog_id: 17 })
  expect(dental.length).toBeGreaterThan(0)
  expect(dental.length).toBeLessThan(xiamen.length)
})

it('tells distances only to those who say where they are', async () => {
  const app = testServer()
  const near = await wholeFeed(app, { city_id: 350200, latitude: 24.4796, longitude: 118.1138 })
  expect(near[0]?.company).toMatchObject({ locate_status: 1, distance_time: '1分钟' })
  // Without coordinates the distance must be null and not 0, which would read as being right
  // there.
  const unknown = await wholeFeed(app, { city_id: 350200 })
  expect(unknown[0]?.company).toMatchObject({ distance: null, locate_status: 0 })
})

it('always has a flash sale that ends in the future', async () => {
  const app = testServer()
  const left = async () => (await app.get('/index/ads', { key: 'activitys' })).data.activitys.seckill.expire_time
  // Two days in steps of one hour, 3,600,000 milliseconds each, pass through every hour of the
  // day, so the sale must renew itself whenever one ends.
  for (let hour = 0; hour < 48; hour++) {
    expect(await left()).toBeGreaterThan(0)
    app.pass(3_600_000)
  }
})

// The first point lies in the city, the second is far from every listed one, and the last is no
// pair of numbers at all. Both failures give null.
it.each([
  ['118.0894,24.4798', { id: 350200, code: 350200, name: '厦门市' }],
  ['-0.12,51.5', null],
  ['nowhere', null],
])('names the city at %s', async (location, city) => {
  const { data } = await testServer().post('/china_area/get_regeo', { location })
  expect(data).toEqual(city)
})

// User 1 stands for a member of long standing, for whom the greeting is refused and the gift
// package is null.
it('greets guests and new members, but not those who have been here for long', async () => {
  const app = testServer()
  const greeted = async (as?: number) => (await app.get('/mall/register', {}, as)).data.code === 0
  const offered = async (as?: number) => (await app.get('/giftpackage/home', {}, as)).data !== null
  expect([await greeted(), await offered()]).toEqual([true, true])
  expect([await greeted(1), await offered(1)]).toEqual([false, false])
})

// The third row sets the last number of the current version to 0, as 4.2.7 would become 4.2.0, and
// expects an offer without force. It differs from the first row only while that last number is
// above 0. A version ahead of the current one gets no offer.
it.each([
  [latest, 0, 0],
  ['1000.0.0', 0, 0],
  [latest.replace(/\d+$/, '0'), 1, 0],
  ['0.99.99', 1, 1],
])('offers version %s an update: %i, by force: %i', async (appVersion, update_status, stronger_status) => {
  const { data } = await testServer().post('/version/get', { appVersion })
  expect(data).toEqual({ update_status, stronger_status })
})
