/*
 * Sends requests to a test server and checks the search endpoints by their replies. The server is
 * made anew before each test, so nothing that one test does reaches the next. A table runs the
 * same checks over seven tabs, and the other tests cover the mixed tab, suggestions, hot words and
 * the filters of local shops. Words, ids and counts lean on the server's sample records, so a
 * change to those can break a test here.
 */
import { beforeEach, expect, it } from 'vitest'
import { shops } from '../../records/shops'
import { told, testServer, type TestServer } from '../../testing'

interface Row {
  id: number
  name: string
}
type Paging = { current_page: number; last_page: number }

const xiamen = 350200
let app: TestServer
beforeEach(() => {
  app = testServer()
})

/** Each tab of the app looks for its rows and its paging in another place. */
it.each<[string, number, string, (reply: { data: unknown; meta?: Paging } & Record<string, unknown>) => { rows: unknown; paging: unknown }]>([
  ['treatments', 1, '光子', ({ data, meta }) => ({ rows: data, paging: meta })],
  ['posts', 2, '光子', ({ data }) => ({ rows: (data as { data: Row[] }).data, paging: data })],
  ['clinics', 4, '光子', (reply) => ({ rows: reply.data, paging: reply })],
  ['doctors', 5, '光子', ({ data, meta }) => ({ rows: data, paging: meta })],
  ['projects', 7, '激光', ({ data, meta }) => ({ rows: data, paging: meta })],
  ['members', 8, '皮肤', ({ data }) => ({ rows: (data as { data: Row[] }).data, paging: data })],
  ['local shops', 9, '补水', ({ data, meta }) => ({ rows: data, paging: meta })],
])('finds %s, and nothing for words that nobody uses', async (_, type, keyword, read) => {
  // With a limit of 2, the length check shows both that at least two records fit and that the
  // limit is kept.
  const query = { type, city_id: xiamen, page: 1, limit: 2 }
  const { rows, paging } = read(await app.post('/search', { ...query, keyword }))
  expect(rows).toHaveLength(2)
  expect(paging).toMatchObject({ current_page: 1 })
  expect((paging as Paging).last_page).toBeGreaterThanOrEqual(1)
  // The same reader is used on the empty reply, so the rows must be an empty list in their usual
  // place and not be missing.
  expect(read(await app.post('/search', { ...query, keyword: '月球漫步' })).rows).toEqual([])
})

it('brings a few of every kind together', async () => {
  const found = await app.post('/search', { type: 0, city_id: xiamen, limit: 4, keyword: '光子' })
  // The limit counts for each list by itself, so this reply holds 16 rows in all.
  for (const kind of ['goods', 'article', 'company', 'doctor']) expect((told(found, kind) as { data: Row[] }).data).toHaveLength(4)
})

it('suggests what the words can mean, in any order, and the way to clinics', async () => {
  const suggest = async (keyword: string) => (await app.get('/associative_search/index', { keyword, city_id: xiamen, latitude: 24.48, longitude: 118.11 })).data
  const { company, goods, project } = await suggest('光子')
  expect(project).toContainEqual({ id: 1, name: '光子嫩肤' })
  // `every` also holds for an empty list. This line says which goods may come, not that some do.
  expect(goods?.every(({ name }) => name.includes('光子'))).toBe(true)
  expect(company?.[0]).toMatchObject({ category_name: expect.any(String) as string, distance: expect.stringMatching(/km?$/) as string })
  // A second word, put before the first, must leave the same projects in the same order.
  expect((await suggest('嫩肤 光子')).project).toEqual(project)
  expect(await suggest('')).toEqual({ company: [], doctor: [], goods: [], project: [] })
})

it('offers hot words that lead to goods where they have a list of their own', async () => {
  const { data: words } = await app.get('/keywords/list')
  const listed = words.filter(({ skip_url }) => skip_url.startsWith('/pagesC/search/search-fruit'))
  // Without this check, an empty `listed` would skip the loop and the test would pass with nothing
  // looked at.
  expect(listed.length).toBeGreaterThan(2)
  for (const { id, title, skip_url } of listed) {
    // The page behind the link asks for goods by this id, so link and word must agree. The `$`
    // keeps `id=1` from fitting `id=12`.
    expect(skip_url).toMatch(new RegExp(`id=${id}$`))
    const goods = await app.get('/keywords/goods', { keyword_id: id, city_id: xiamen })
    expect(goods).toMatchObject({ title, code: 0 })
    expect(goods.data.length).toBeGreaterThan(1)
  }
  // No word has the id 99, so the click is refused, which shows as code 1 where a good reply has
  // 0.
  expect((await app.post('/keywords/click', { keyword_id: 99 })).code).toBe(1)
})

it('shows on a shop’s card the service that was looked for', async () => {
  const { data } = await app.post('/search', { type: 9, city_id: xiamen, keyword: '艾灸腰腹' })
  // Arrays must agree in length here: exactly one shop with exactly two services, the searched one
  // first. `{}` lets the second be anything.
  expect(data).toMatchObject([{ popgoods: [{ goods_name: '艾灸腰腹' }, {}] }])
  const { data: cheaper } = await app.post('/search', { type: 9, city_id: xiamen, keyword: '两炷香' })
  expect(cheaper).toMatchObject([{ popgoods: [{ goods_name: '两炷香全身放松' }, {}] }])
})

it('narrows local shops down by distance, district and order', async () => {
  // The high limit is there to bring whole lists on one page, so that they can be compared with
  // each other.
  const here = { type: 9, city_id: xiamen, lat: 24.4796, lng: 118.1137, limit: 50 }
  const search = async (query: object) => told(await app.post('/search', { ...here, ...query }), 'data') as { id: number; star: number }[]
  const all = await search({})
  const near = await search({ nearby: 1000 })
  expect(near.length).toBeGreaterThan(0)
  // The shops within the distance must open the full list in the same order: 3 near ones are its
  // first 3.
  expect(all.slice(0, near.length)).toEqual(near)
  // The district is looked up in the records by shop id. An empty result would give an empty set
  // and fail, so this also shows that something was found.
  expect(new Set((await search({ area: 350206 })).map(({ id }) => shops(app.world).find(id)?.area_id))).toEqual(new Set([350206]))
  const stars = (await search({ orderby: 'star' })).map(({ star }) => star)
  // `toSorted` makes a copy, so the reply's own order is what gets compared. Equal stars may
  // follow each other.
  expect(stars).toEqual(stars.toSorted((one, other) => other - one))
})
