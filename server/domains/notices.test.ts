/*
 * Checks a member's notices from the outside: how many are unread, how they become read, and which
 * ones orders and diaries give rise to. Most steps go through the endpoints of a fresh test
 * server; the order is placed, paid and refunded directly on the records of its world, and the
 * outcome is read back through the inbox.
 */
import { expect, it } from 'vitest'
import { treatmentOrders } from '../records/goods-orders'
import { clinicOffers } from '../records/offers'
import { refund, takePayment } from '../records/orders'
import { testServer, type TestServer } from '../testing'

/** A member's notices, and how many of them are unread. */
const inbox = async (post: TestServer['post'], as: number, per_page = 20) => {
  const { data, meta } = await post('/v1/notifications', { page: 1, per_page }, as)
  // The answer's data may be a bare list or an object with a count. Both are brought into one
  // shape, a bare list counting as nothing unread.
  return { meta, ...(Array.isArray(data) ? { notifications: data, total_unread: 0 } : data) }
}

it('counts what is unread, by user, until it is read', async () => {
  const { post } = testServer()
  const { meta, ...data } = await inbox(post, 1)
  expect(data.total_unread).toBeGreaterThan(1)
  // With 20 to a page, two pages mean that user 1 starts out with 21 to 40 notices.
  expect(meta).toMatchObject({ current_page: 1, last_page: 2 })

  const unread = data.notifications.find((row) => !row.read_at)!
  // Another user's attempt must fail, and the count below, lower by exactly one, shows that it had
  // no effect.
  expect((await post('/v1/notifications/mark_as_read', { notification_id: unread.id }, 2)).code).not.toBe(0)
  await post('/v1/notifications/mark_as_read', { notification_id: unread.id }, 1)
  expect((await inbox(post, 1)).total_unread).toBe(data.total_unread - 1)
  // Without an id, everything of the caller's is marked as read, but user 2 keeps an unread one.
  await post('/v1/notifications/mark_as_read', {}, 1)
  expect((await inbox(post, 1)).total_unread).toBe(0)
  expect((await inbox(post, 2)).total_unread).toBe(1)
})

it('remembers who has read which notice', async () => {
  const { get, post } = testServer()
  const unread = async (as: number) => (await post('/notice', {}, as)).data.total_unread
  const [before, other] = [await unread(1), await unread(2)]
  // Opening the notice is what marks it as read, and for this reader alone.
  await get('/notice/detail', { id: 1 }, 1)
  expect(await unread(1)).toBe(before - 1)
  expect(await unread(2)).toBe(other)
})

it('tells a customer what becomes of an order', async () => {
  const { world, post, pass } = testServer()
  const newest = async () => (await inbox(post, 2)).notifications[0]
  const order = treatmentOrders.place(world, { user_id: 2, offer: clinicOffers(world, 1)[0]!, phone: '13800138002' })
  takePayment(world, order)
  expect(await newest()).toMatchObject({
    read_at: null,
    data: { content: expect.stringContaining('已付款'), redirect: expect.stringContaining('/pages/order/order_detail?order_id=') },
  })
  refund(world, order, '计划有变')
  // Asking for the refund brings no notice yet, so the payment is still the newest. The next one
  // comes after pass has let the refund go through.
  expect(await newest()).toMatchObject({ data: { content: expect.stringContaining('已付款') } })
  pass(10_000)
  expect(await newest()).toMatchObject({ data: { content: expect.stringMatching(/退款 ¥\d+ 已原路退回/) } })
})

it('tells an author once who liked, commented and followed, and nobody of their own deeds', async () => {
  const { get, post } = testServer()
  // Asks for 50 to a page, since user 1 already has more than the usual 20 and the new ones must
  // fit beside them.
  const told = async (as: number) => (await inbox(post, as, 50)).notifications.map(({ data }) => data.content)
  const before = await told(1)
  // Three likes by user 4 may lead to one notice, and the like by user 1, the author, to none.
  for (const by of [4, 4, 4, 1]) await post('/diary/diary_like_submit', { diary_id: 1 }, by)
  await get('/user/follow', { type: 0, id: 1 }, 4)
  for (const by of [4, 1]) await post('/diary/comment', { diary_id: 1, content: '谢谢分享' }, by)
  // Cuts the old notices off the end: with 25 before and 28 now, the first 3 remain. Had there
  // been none before, slicing to -0 would leave nothing, hence undefined, which keeps them all.
  const news = (await told(1)).slice(0, -before.length || undefined)
  // Newest first, so the order is the reverse of the deeds above.
  expect(news).toEqual([
    expect.stringMatching(/ 评论了你的日记《.+》：谢谢分享$/),
    expect.stringMatching(/ 关注了你。$/),
    expect.stringMatching(/ 喜欢了你的日记《.+》。$/),
  ])
})
