/*
 * Checks the doctor list, a doctor's page and the outside microblog against a server that is new
 * for each test. List orders are checked by sorting the reply again, so these checks hold for
 * other doctors too, while the counts of a clinic's doctors and of posts are tied to the world's
 * starting data.
 */
import { beforeEach, expect, it } from 'vitest'
import { testServer, type TestServer } from '../../testing'

let app: TestServer
beforeEach(() => {
  app = testServer()
})
const xiamen = 350200
/**
 * The query is spread last, so a test can replace the city or the limit.
 */
const list = async (query: object) => (await app.post('/doctor/list', { city_id: xiamen, limit: 100, ...query })).data

it('lists doctors of a city and a kind of clinic, in the asked order; 0 stands for all cities', async () => {
  const local = await list({})
  // Compares sizes and not exact counts: dropping the city must widen the list, and a kind of
  // clinic must narrow it without emptying it.
  expect((await list({ city_id: 0 })).length).toBeGreaterThan(local.length)
  const dental = await list({ nature: 5 })
  expect(dental.length).toBeGreaterThan(0)
  expect(dental.length).toBeLessThan(local.length)
  const served = (await list({ sort: 1 })).map(({ show_reserve_num }) => show_reserve_num)
  // The sort is stable and works on a copy, so doctors with equal numbers pass in whatever order
  // they came.
  expect(served).toEqual(served.toSorted((one, other) => other - one))
  const stars = (await list({ sort: 3 })).map(({ star }) => star)
  expect(stars).toEqual(stars.toSorted((one, other) => other - one))
  // The distance is a text with its unit, so metres and kilometres both end in m.
  expect((await list({ latitude: 24.4798, longitude: 118.1 }))[0]?.company?.distance).toMatch(/m$/)
  // Whoever looks at one clinic wants all of its doctors, wherever that is
  expect((await list({ company_id: 1, city_id: 110100 })).length).toBe(3)
})

it('tells a doctor’s page whether the one who looks follows, and counts it', async () => {
  const look = async () => (await app.get('/doctor/index', { id: 7 }, 20)).data
  // Read before following, as the fans are compared with this number.
  const before = await look()
  await app.get('/user/follow', { type: 2, id: 7 }, 20)
  expect(await look()).toMatchObject({ foucs: 1, fans: before.fans + 1 })
  // The same doctor without a signed-in member: the follow belongs to member 20 and must not show.
  expect((await app.get('/doctor/index', { id: 7 })).data.foucs).toBe(0)
  expect((await app.get('/doctor/index', { id: 999 })).code).toBe(1)
})

it('gives a doctor’s posts page by page to whoever has the token', async () => {
  const posts = async (access_token: string, page: number) => {
    // This address answers in the outside service's own shape and not in the app's reply, so it is
    // fetched raw and its query is written by hand.
    const reply = await app.fetch(`/simulated/2/statuses/user_timeline.json?${String(new URLSearchParams({ access_token, page: String(page), count: '10' }))}`)
    return ((await reply.json()) as { statuses?: { created_at: string; text: string }[] }).statuses
  }
  const { weibo_access_token } = (await app.get('/doctor/index', { id: 1 })).data
  const pages = await Promise.all([1, 2, 3].map((page) => posts(weibo_access_token, page)))
  // Fourteen posts at ten a page make 10, 4 and 0: a page past the end is an empty list, not an
  // error.
  expect(pages.map((page) => page?.length)).toEqual([10, 4, 0])
  expect(pages[0]?.[0]?.created_at).toMatch(/^\w{3} May \d\d [\d:]{8} \+0800 2026$/)
  // A wrong token gets an error object without `statuses`, hence undefined.
  expect(await posts('guessed', 1)).toBeUndefined()
})
