/*
 * Drives the publishing endpoints through a test server, from sending a post to what its author
 * and other members then see. Reviews come with time, so the tests look once before app.pass and
 * again after it. Dewbit is compared with a balance read earlier in the same test, so the starting
 * amount does not matter.
 */
import { beforeEach, expect, it } from 'vitest'
import { path } from '@/api/path'
import { dewbitOf } from '../../records/dewbit'
import { diaries } from '../../records/diaries'
import { hadTreatments } from './relations'
import { testServer, type TestServer } from '../../testing'

/**
 * The writer needs at least one used treatment, since a test below takes the first without
 * checking; the reader must not own that order.
 */
const [writer, reader] = [1, 13]
let app: TestServer
// Made anew for each test, because they write, delete and let time pass.
beforeEach(() => {
  app = testServer()
})

/**
 * One block of each kind, to show that both come back in the order sent.
 */
const article = {
  title: '问题表',
  images: ['upload/a.jpg'],
  content: [
    { type: 'text', value: '先把问题写下来。' },
    { type: 'image', value: 'upload/b.jpg' },
  ],
  good_id: 1,
}

it('shows an article to its author at once, to everybody after the review', async () => {
  // Searches the writer's own page as another member sees it; undefined means that the article is
  // not shown to them.
  const seenBy = async (as: number) =>
    (await app.get('/homepage/articlelist', { user_id: writer, type: 1 }, as)).data.data.find(({ title }) => title === article.title)
  // Looks only at the top of the feed, where the new article is expected once approved.
  const inFeed = async () => (await app.post('/article/getList', { type: [1], sort: 2 })).data.data[0]
  expect((await app.post('/article/addgraphic', article, writer)).code).toBe(0)
  // Before the review the author finds the article with is_audit 0, the reader finds nothing, and
  // something else heads the feed.
  expect([(await seenBy(writer))?.is_audit, await seenBy(reader), (await inFeed())?.title]).toEqual([0, undefined, expect.not.stringMatching(article.title)])

  app.pass(10_000)
  expect(await seenBy(reader)).toMatchObject({ is_audit: 1 })
  const id = (await inFeed())?.id
  const { data } = await app.post('/article/getInfo', { articles_id: id })
  expect(data).toMatchObject({ title: article.title, release_type: 6, content: article.content, goods: [{ id: 1 }] })
})

it('keeps the order of a gallery and the words of each picture', async () => {
  // The names run against the alphabet, so sorting by name would show. The second has no words and
  // comes back with null; contentNum is sent along but not stored.
  const gallery = [
    ['upload/b.jpg', '第二张'],
    ['upload/a.jpg', ''],
  ].map(([image_url, desc]) => ({ image_url, desc, contentNum: 0 }))
  await app.post('/article/addgallery', { title: '两张', gallery }, writer)
  const rows = (await app.get('/homepage/articlelist', { user_id: writer, type: 2 }, writer)).data.data
  expect(rows.find(({ title }) => title === '两张')).toMatchObject({
    gallery: [
      { image_url: 'upload/b.jpg', content: '第二张' },
      { image_url: 'upload/a.jpg', content: null },
    ],
  })
})

/**
 * The filler brings the content from 10 characters to 60, so the 50 added ones alone reach the
 * length that reward asks for.
 */
const diary = { content: '<b>第四天</b>'.padEnd(60, '好'), images: ['upload/a.jpg'], type: 1, consume_voucher: ['upload/v.jpg'], milieus: 4.5, is_private: 0 }

it('writes a diary about an order that the writer has used, and nobody else', async () => {
  const order = hadTreatments(app.world, writer)[0]!
  // The change is spread last and so replaces a single field of a diary that is otherwise valid.
  const send = (change: object, as = writer) => app.post('/diary/create', { ...diary, order_id: order.id, ...change }, as)
  // Three refusals: the reader does not own the order, a type above 0 lacks its voucher, and
  // doctor 40 works at another clinic than the order's. An unknown doctor would not be refused, so
  // 40 must exist.
  expect([(await send({}, reader)).code, (await send({ consume_voucher: [] })).message, (await send({ doctor_id: 40 })).code]).toEqual([1, '请上传凭证', 1])
  const before = dewbitOf(app.world, writer)
  expect((await send({})).code).toBe(0)

  // Type 1 looks the order up by its id and answers the day on which it was used.
  const { time } = (await app.get('/diary/experience_time', { type: 1, id: order.id }, writer)).data
  expect(time).toMatch(/^2026-/)
  app.pass(10_000)
  const atClinic = (await app.get(path('/diary/diary_list/:id', order.offer.seller.id))).data.data[0]!
  const { data } = await app.get(path('/diary/info/:id', atClinic.id))
  // The tag comes back escaped, as text to read. No goods_id was sent, so the goods must have come
  // from the order; services was never scored and is null.
  expect(data).toMatchObject({
    content: expect.stringContaining('&lt;b&gt;'),
    consume_voucher: 1,
    detail: { milieus: '4.5', services: null },
    goods: { id: order.offer.goods_id },
  })
  // The order object read at the start is the one that gets marked, and a diary about an order
  // earns 50.
  expect([order.has_diary, dewbitOf(app.world, writer) - before]).toEqual([true, 50])
})

it.each([
  ['/diary/order_list', 'goods_money'],
  ['/diary/goods_list', 'doctor'],
  ['/diary/company_list', 'city_name'],
  ['/diary/doctor_list', 'show_case_num'],
] as const)('%s lists what belongs to one clinic', async (path, field) => {
  // Holds only if clinic 1 has at least one row in each list and other clinics have some too. The
  // parameter path hides the imported function here.
  const all = (await app.get(path, {}, writer)).data
  const one = (await app.get(path, { company_id: 1 }, writer)).data
  expect(one.data[0]).toHaveProperty(field)
  expect(one.total).toBeLessThan(all.total)
  expect((await app.get(path, { keyword: '没有这个' }, writer)).data.total).toBe(0)
})

it('gives the new-user gift once', async () => {
  // The very first claim is refused already: the writer starts out as somebody who has had the
  // gift.
  const claim = async (as: number) => app.post('/mall/getintegral', { source: 'app' }, as)
  expect(await claim(writer)).toMatchObject({ code: 1, data: { desc: '您已经领取过新人礼包' } })
})

// Covers both moments of deletion: before the review, when nothing is paid, and after it, when the
// 30 for a diary without an order are taken back.
it('takes back the Dewbit of a deleted diary', async () => {
  const before = dewbitOf(app.world, writer)
  const write = async () => {
    await app.post('/diary/create', { content: '写了又删'.padEnd(60, '好'), images: ['upload/a.jpg'], type: 0 }, writer)
    // New diaries go to the end of the table, so the last one is the one just written.
    return diaries(app.world).all.at(-1)!.id
  }
  const remove = (id: number) => app.post('/diary/del', { id }, writer)

  // Deleted while the review is pending: review no longer finds the row and stops before reward.
  await remove(await write())
  app.pass(10_000)
  expect(dewbitOf(app.world, writer)).toBe(before)

  const id = await write()
  app.pass(10_000)
  await app.get('/my/index', {}, writer)
  expect(dewbitOf(app.world, writer)).toBe(before + 30)
  await remove(id)
  expect(dewbitOf(app.world, writer)).toBe(before)
})
