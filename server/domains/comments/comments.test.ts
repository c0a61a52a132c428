/*
 * Drives the comment endpoints of evaluations and answers on a fresh test server for each test. A
 * new comment does not show at once, so the tests move the clock with app.pass before they look
 * for it.
 */
import { beforeEach, expect, it } from 'vitest'
import { path } from '@/api/path'
import { testServer, type TestServer } from '../../testing'

const [user, other] = [1, 2]
let app: TestServer
beforeEach(() => {
  app = testServer()
})

/**
 * Lists the heads under evaluation 1; a comment_id in `asked` replaces the empty one and lists the
 * replies to it.
 */
const list = async (asked: object = {}) => (await app.get('/good/appraise/commentlist', { id: 1, comment_id: '', ...asked })).data
const write = (content: string, comment_id: number | '' = '', as = user) => app.post('/good/appraise/comment', { id: 1, comment_id, content }, as)

it('shows a comment once it was read', async () => {
  await write('第三次也约在这家')
  // The list is latest first, so looking at the first place is enough.
  expect((await list()).data[0]?.content).not.toBe('第三次也约在这家')
  app.pass(5000)
  expect((await list()).data.filter(({ content }) => content === '第三次也约在这家')).toHaveLength(1)
})

it('lists an answer to a reply under the head of its thread, with the name of whoever is answered', async () => {
  // Takes a head with more than three replies, so that the embedded ones are fewer than the count.
  const head = (await list({ page: 2 })).data.find(({ commentnums }) => commentnums > 3)!
  const reply = head.chlidrens[0]!
  expect(head.chlidrens).toHaveLength(3)
  await write('我也是', reply.id, other)
  app.pass(5000)
  const replies = await list({ comment_id: head.id, limit: 100 })
  // The count was taken before the reply was written, hence the one more. The limit of 100 puts
  // all replies on one page, where the last is the newest.
  expect(replies.data).toHaveLength(head.commentnums + 1)
  expect(replies.data.at(-1)).toMatchObject({ content: '我也是', replyName: '小满不加班' })
  expect((await list({ comment_id: head.id })).last_page).toBe(2)
})

it('deletes a comment for its writer alone, and its replies with it', async () => {
  // A head with replies is needed to show that they go too. The refused attempt below leaves it in
  // place for its writer.
  const head = (await list()).data.find(({ commentnums }) => commentnums)!
  const remove = (id: number, as: number) => app.post('/good/appraise/commentdel', { id }, as)
  expect((await remove(head.id, user)).message).toBe('只能删除自己的评论')
  expect((await remove(head.id, head.user_id)).code).toBe(0)
  expect((await list({ comment_id: head.id })).data).toEqual([])
  // A reply to a deleted comment is refused and does not start a thread of its own.
  expect((await write('晚了一步', head.id)).message).toBe('该评论已删除')
})

it('keeps the comments on an answer in a shape of their own', async () => {
  await app.post(path('/v1/answers/:id/comment', 2), { content: '谢谢' }, user)
  app.pass(5000)
  const comments = async () => (await app.get(path('/v1/answers/:id/comments/:order_by', 2, 'latest'))).data.data
  const head = (await comments())[0]!
  // The rules go by reply_id and work out the head from it.
  await app.post(path('/v1/answers/:id/comment', 2), { content: '不客气', comment_id: head.id, reply_id: head.id }, other)
  app.pass(5000)
  expect((await comments())[0]).toMatchObject({ id: head.id, reply_count: 1, user: { name: '小满不加班' } })
  const replies = (await app.get(path('/v1/comments/:id/replies/:order_by', head.id, 'like'))).data.data
  // The type is 1 because the head itself is answered, not another reply.
  expect(replies).toEqual([expect.objectContaining({ content: '不客气', comment_id: head.id, reply_type: 1 })])
})
