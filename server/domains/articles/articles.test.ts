/*
 * Exercises the article endpoints on a fresh test server: the filters of the list, following an
 * author, counting views and naming related videos. The two helpers post as a given user, or as a
 * guest if none is named. The expectations rest on seeded articles such as 3 and 39.
 */
import { beforeEach, expect, it } from 'vitest'
import { articles } from '../../records/articles'
import { told, testServer, type TestServer } from '../../testing'

const [member, newcomer] = [1, 2]
let app: TestServer
beforeEach(() => {
  app = testServer()
})

const list = async (asked: object, as?: number) => (await app.post('/article/getList', { limit: 50, ...asked }, as)).data.data
const info = async (articles_id: number, as?: number) => (await app.post('/article/getInfo', { articles_id }, as)).data

it('lists posts by kind, mark and city, and takes the city that every call names for no wish', async () => {
  expect(new Set((await list({ type: [1, 2] })).map(({ type }) => type))).toEqual(new Set([1, 2]))
  // is_top 2 asks for posts without the mark, so 0 is the one value left.
  expect(new Set((await list({ is_recom: 1, is_top: 2 })).map(({ is_top }) => is_top))).toEqual(new Set([0]))
  const cities = async (asked: object) => new Set((await list(asked)).map((post) => told(post, 'city_id')))
  // A city_id alone must not narrow the list, so several cities come back. It counts with the
  // state 本地, and city narrows the list by itself, even beside a different city_id.
  expect((await cities({ city_id: 350200 })).size).toBeGreaterThan(1)
  expect(await cities({ city_id: 350200, state: '本地' })).toEqual(new Set([350200]))
  expect(await cities({ city_id: 350200, city: 310100 })).toEqual(new Set([310100]))
})

it('lists what followed people wrote', async () => {
  expect(await list({ focu: 1 })).toEqual([])
  const [post] = await list({ type: [1] })
  const { focu_type, ...before } = await info(post!.id, newcomer)
  expect(before.focu_state).toBe(0)
  const ids = async () => (await list({ focu: 1 }, newcomer)).map((post) => told(post, 'id'))
  expect(await ids()).not.toContain(post!.id)
  // focu_type is the index of the id to follow: 0 takes the creator, 1 the company, 3 the media.
  // The 0 at index 2 just holds the place.
  const author = [before.creator_id, before.company_id, 0, (before as unknown as { media_id: number }).media_id][focu_type]
  await app.get('/user/follow', { type: focu_type, id: author }, newcomer)
  expect(await ids()).toContain(post!.id)
  expect((await info(post!.id, newcomer)).focu_state).toBe(1)
})

it('counts one view for each phone, and remembers what a member opened', async () => {
  const before = (await info(3, member)).browse_num
  const view = async (uuid: string) => (await app.post('/article/videoPlayAddup', { article_id: 3, uuid })).code
  // The first a and the first b count, the repeated a and the empty uuid do not; that makes the
  // two views expected below.
  expect([await view('a'), await view('a'), await view('b'), await view('')]).toEqual([2, 0, 2, 0])
  expect((await info(3, member)).browse_num).toBe(before + 2)
  // The footprint stems from the info calls made as the member, since counting a view leaves none.
  // With a limit of 1, post 3 has to come first.
  const footprints = await app.get('/my/footmark', { type: 2, page: 1, limit: 1 }, member)
  expect(Object.values(footprints.data.data).flat()).toMatchObject([{ id: 3 }])
})

it('names related videos without the one that plays', async () => {
  const videos = (await app.get('/article/maylike', { id: 39, type: 3, limit: 5 })).data
  expect(videos).toHaveLength(5)
  // The rows carry no type, so it is looked up in the records by id.
  expect(videos.every(({ id }) => id !== 39 && articles(app.world).find(id)?.type === 3)).toBe(true)
})
