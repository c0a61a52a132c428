/*
 * Visits a member's page as its author, as another member and as a guest. The steps share one
 * server, so each builds on what the earlier ones left behind.
 */
import { expect, it } from 'vitest'
import { articles } from '../../records/articles'
import { testServer } from '../../testing'

/** Has written post 41 and others. */
const [author, reader] = [28, 1]

it('tells who reads a member’s page, and shows posts under review to their author alone', async () => {
  const app = testServer()
  const home = async (as?: number) => (await app.get('/homepage/index', { user_id: author }, as)).data
  const before = await home(reader)
  expect([(await home(author)).isOwn, before.isOwn, (await home()).isOwn]).toEqual([1, 0, 0])
  await app.get('/user/follow', { type: 0, id: author }, reader)
  // The follow call works as a switch: a reader who followed before lowers the count by one,
  // anyone else raises it by one.
  expect((await home(reader)).fans_num - before.fans_num).toBe(before.follow ? -1 : 1)

  const post = articles(app.world).all.find(({ creator_id }) => creator_id === author)!
  // Changes the stored record directly, to put the post under review without an endpoint.
  post.is_audit = 0
  const seen = async (as: number) =>
    (await app.get('/homepage/articlelist', { user_id: author, type: post.type }, as)).data.data.some(({ id }) => id === post.id)
  expect([await seen(author), await seen(reader)]).toEqual([true, false])
  // The stranger tries first, while the post still exists, so the refusal can't come from its
  // absence.
  expect((await app.post('/article/del', { id: post.id }, reader)).code).toBe(1)
  expect((await app.post('/article/del', { id: post.id }, author)).code).toBe(0)
  expect(await seen(author)).toBe(false)
})
