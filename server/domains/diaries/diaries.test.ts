/*
 * Checks who can see, hide and delete a diary, through the same endpoints that the app calls. A
 * new server before each test undoes what the last one hid or removed. The long test gathers yes
 * or no answers from the places where a diary can turn up, and compares them before and after its
 * owner hides it.
 */
import { beforeEach, expect, it } from 'vitest'
import { path } from '@/api/path'
import { testServer, type TestServer } from '../../testing'

interface Row {
  id: number
  creator_id?: number
}

/** Diaries 1 to 4 are those of the first member. */
const [owner, stranger] = [1, 13]
let app: TestServer
beforeEach(() => {
  app = testServer()
})

const ids = (rows: Row[]) => rows.map(({ id }) => id)
const info = (id: number, as?: number) => app.get(path('/diary/info/:id', id), {}, as)

it('shows a private diary to its owner alone, wherever diaries are listed', async () => {
  // The visit and the like have to come first: without them diary 1 would be missing from the
  // stranger's footprints and likes for another reason than being private.
  await info(1, stranger)
  await app.post('/diary/diary_like_submit', { diary_id: 1 }, stranger)
  // Three answers for one reader: is diary 1 in the member's list, is it in the first album, and
  // does its own page open.
  const listed = async (as: number) => {
    // The owner's list goes by who is signed in, the visitor's by `user_id`, so each reader needs
    // a route of their own.
    const home = await app.get(`/diary/user_diary_list/${as === owner ? 'oneself' : 'tourist'}`, { user_id: owner }, as)
    const album = await app.get(path('/diary/user_diary_pr_list/:id', home.data.project_muster[0]?.id ?? 0), { user_id: owner }, as)
    return [ids(home.data.data).includes(1), ids(album.data.data).includes(1), (await info(1, as)).code === 0]
  }
  const elsewhere = async () => [
    ids((await app.get('/diary/getDiaryList', { limit: 100 })).data.data).includes(1),
    ids((await app.get('/diary/user_diary_like_list', {}, stranger)).data.data).includes(1),
    JSON.stringify((await app.get('/my/footmark', { type: 8 }, stranger)).data).includes('"id":1,'),
  ]
  expect([await listed(owner), await listed(stranger)]).toEqual([
    [true, true, true],
    [true, true, true],
  ])
  // The public list is left out here, and is looked at only once the diary is hidden.
  expect((await elsewhere()).slice(1)).toEqual([true, true])

  expect((await app.post('/diary/private', { id: 1 }, stranger)).code).toBe(1)
  // The endpoint switches between the two states, so a second call by the owner would show the
  // diary again.
  expect((await app.post('/diary/private', { id: 1 }, owner)).data).toEqual({ is_private: 1 })
  expect([await listed(owner), await listed(stranger)]).toEqual([
    [true, true, true],
    [false, false, false],
  ])
  expect(await elsewhere()).toEqual([false, false, false])

  // For a stranger the comments of a hidden diary come as an empty list and not as a refusal,
  // hence a total of 0.
  const comments = async (as: number) => (await app.get('/diary/comment_list', { diary_id: 1 }, as)).data.total
  expect([await comments(owner), await comments(stranger)]).toEqual([expect.any(Number), 0])
  expect((await app.post('/diary/comment', { diary_id: 1, content: '还在吗' }, stranger)).code).toBe(1)
})

it('is deleted by its owner alone', async () => {
  // The stranger goes first, so that the owner's success also shows that the diary was still
  // there.
  expect((await app.post('/diary/del', { id: 2 }, stranger)).code).toBe(1)
  expect((await app.post('/diary/del', { id: 2 }, owner)).code).toBe(0)
  expect((await info(2, owner)).code).toBe(1)
})

it('never hands out the proof of a purchase', async () => {
  const { data } = await info(1, stranger)
  // Scores are texts with one decimal, so a round 4 has to arrive as '4.0'.
  expect(data).toMatchObject({ consume_voucher: 1, scores: '4.5', detail: { milieus: '4.5', effects: '4.0' } })
  expect(data).not.toHaveProperty('vouchers')
})
