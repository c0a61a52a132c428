/*
 * Checks follows, favourites, footprints and likes through the endpoints, as the app would call
 * them. Each test gets its own server, so changes made in one can't reach the next. Member 1 is
 * used where seeded data is needed, and member 20 where a list has to start out empty.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { told, testServer, type TestServer } from '../../testing'

const member = 1
const newcomer = 20
let server: TestServer

beforeEach(() => {
  server = testServer()
})

describe('follows', () => {
  const counts = async (user: number) => (await server.get('/my/index', {}, user)).data
  // One call both follows and unfollows, so the number of calls in a test matters.
  const follow = (type: number, id: number | string, user = newcomer) => server.get('/user/follow', { type, id }, user)

  // Each row holds the kind's name for the title, its `type` number and the id of a seeded object.
  it.each([
    ['user', 0, 13],
    ['clinic', 1, 32],
    ['doctor', 2, 48],
    ['technician', 4, 70],
  ])('toggles a %s, lists it first and counts it', async (_, type, id) => {
    const before = await counts(newcomer)
    expect((await follow(type, id)).data).toBe(1)
    expect((await counts(newcomer)).follow_num).toBe(before.follow_num + 1)
    expect((await server.post('/focuList', { type, page: 1 }, newcomer)).data[0]?.id).toBe(id)
    expect((await follow(type, id)).data).toBe(0)
    // Comparing the whole answer shows that the second call left no trace, in either count.
    expect(await counts(newcomer)).toEqual(before)
  })

  // Types 0 and 3 stand for the same kind of mark, so the second call ends the follow that the
  // first began.
  it('knows a self-media account under either number', async () => {
    expect((await follow(3, 5)).data).toBe(1)
    expect((await follow(0, 5)).data).toBe(0)
  })

  it.each([
    ['oneself', 0, newcomer],
    ['nobody', 0, 9999],
    ['an unknown kind', 77, 1],
  ])('refuses to follow %s', async (_, type, id) => {
    expect(await follow(type, id)).toMatchObject({ code: 1, message: expect.stringMatching(/./) as string, data: null })
  })

  it('pages fans by eight and tells who is followed back', async () => {
    const { fans_num } = await counts(member)
    // Five pages of eight hold up to 40 fans. The sum matches `fans_num` only while the seeded
    // member has no more than that, and no earlier fans, which are counted but not listed.
    const pages = await Promise.all([1, 2, 3, 4, 5].map((page) => server.get('/user/fanslists', { type: 0, page }, member)))
    const sizes = pages.map(({ data }) => data.data.length)
    expect(sizes.reduce((sum, size) => sum + size)).toBe(fans_num)
    expect(sizes[0]).toBe(8)
    const [fan] = pages[0]?.data.data ?? []
    // Fails with a clear message if the seed has no fans, and tells the compiler that `fan`
    // exists.
    if (!fan) throw new Error('no fans')
    await follow(0, fan.id, member)
    const again = await server.get('/user/fanslists', { type: 0, page: 1 }, member)
    // The call toggles, so the expected value is the opposite of the first one: 0 becomes 1 and 1
    // becomes 0. The test doesn't depend on how the seed has it.
    expect(again.data.data[0]?.isFollow).toBe(1 - (fan.isFollow ?? 0))
  })
})

describe('favourites', () => {
  const list = (user = newcomer) => server.get('/get_goods_favorite_list', { page: 1, limit: 50 }, user)

  it('lists both kinds together, the latest first, and removes a batch of both', async () => {
    await server.get('/save_goods_favorite', { goods_id: 5 }, newcomer)
    // Moves the clock on, so that the marks get different times and their order is certain.
    server.pass(1000)
    expect((await server.post('/lifebeauty/goodsfavorite', { id: 1003 }, newcomer)).data).toEqual({ isfavorite: true })
    server.pass(1000)
    await server.get('/save_goods_favorite', { goods_id: 6 }, newcomer)
    const { data, meta } = await list()
    expect(data.map(({ id, favorite_type }) => [id, favorite_type.name])).toEqual([
      [6, '医美'],
      [1003, '生美'],
      [5, '医美'],
    ])
    expect(meta).toMatchObject({ current_page: 1, last_page: 1 })

    // The first two rows are one of each kind, 6 and 1003, so the batch covers both branches and
    // should leave 5.
    const arr_goods_id = data.slice(0, 2).map(({ id, favorite_type }) => ({ id, type: favorite_type.value }))
    expect((await server.post('/batch_goods_favorite', { arr_goods_id }, newcomer)).code).toBe(0)
    // Sent again, it brings nothing back
    await server.post('/batch_goods_favorite', { arr_goods_id }, newcomer)
    expect((await list()).data.map(({ id }) => id)).toEqual([5])
    // Without a list nothing is picked, which is refused.
    expect((await server.post('/batch_goods_favorite', {}, newcomer)).code).toBe(1)
  })

  it('keeps what went off sale or was deleted in sight', async () => {
    const { data } = await server.get('/get_goods_favorite_list', { limit: 50 }, member)
    for (const name of ['医美', '生美']) {
      // Joins both flags into one text: "10" is on sale, "00" off sale, "11" deleted although
      // still flagged as on sale. The sets must be equal, so the seed needs all three for both
      // kinds and no fourth.
      const states = data.filter(({ favorite_type }) => favorite_type.name === name).map(({ is_sale, is_deleted }) => `${is_sale}${is_deleted}`)
      expect(new Set(states)).toEqual(new Set(['10', '00', '11']))
    }
  })
})

describe('footprints', () => {
  const days = (type: number, page = 1, user = newcomer) => server.get('/my/footmark', { type, page, limit: 10 }, user)

  it('takes what a guest looked at, under its day and once', async () => {
    // In seconds, as a phone sends it.
    const at = server.world.now() / 1000
    // Goods 5 appear twice and should remain under the later day alone. Goods 9999 don't exist, 99
    // is no kind, the doctor's time lies far ahead, and the last entry isn't even an object; none
    // of them may make the request fail.
    const list = [
      { type: 1, object_id: 5, create_time: at - 0.25 },
      { type: 1, object_id: 6, create_time: at - 86_400 },
      { type: 1, object_id: 5, create_time: at - 3 * 86_400 },
      { type: 1, object_id: 9999, create_time: at },
      { type: 99, object_id: 5, create_time: at },
      { type: 4, object_id: 2, create_time: at + 9_999_999 },
      'nonsense',
    ]
    expect((await server.post('/save/footmark', { list }, newcomer)).code).toBe(0)
    const { data } = (await days(1)).data
    expect(Object.values(data).map((rows) => rows.map((row) => told(row as object, 'id')))).toEqual([[5], [6]])
    const [today, yesterday] = Object.keys(data)
    // The test clock stands in May, and its own year is left out of the label. The second label
    // just has to differ, so it may fall into another month.
    expect([today, yesterday]).toEqual([expect.stringMatching(/^5月\d+日$/), expect.not.stringMatching(String(today))])
    // A clock that runs ahead leaves nothing in the future
    expect(Object.keys((await days(4)).data.data)).toEqual([today])
  })

  it('keeps what members look at, and sends a list for an empty page', async () => {
    // An empty page is a list, not an empty object.
    expect((await days(1)).data.data).toEqual([])
    // Reading a treatment's details leaves the footprint by itself, without `/save/footmark`.
    await server.get('/get_goods_info', { goods_id: 7 }, newcomer)
    expect(Object.values((await days(1)).data.data)).toMatchObject([[{ id: 7 }]])
    // 5 is missing among the kinds and is refused, which is why the list of seeded kinds below
    // skips it.
    expect((await days(5)).code).toBe(1)
  })

  it.each([1, 2, 3, 4, 6, 7, 8])('writes out the seeded footprints of kind %i', async (type) => {
    const { data, last_page } = (await days(type, 1, member)).data
    expect(Object.values(data).flat().length).toBeGreaterThan(4)
    // `Object.values` of the empty list is empty too, so a page past the end passes without a
    // special case.
    expect(Object.values((await days(type, last_page + 1, member)).data.data)).toEqual([])
  })
})

describe('likes', () => {
  it('toggles likes of posts and diaries, which count and show in their lists', async () => {
    const liked = await server.post('/articleLike', { type: 1, article_id: 4 }, newcomer)
    expect(liked.data.state).toBe(1)
    // Article 50 is a video; the list for type 1 must not show it, and the list for type 4 must
    // show nothing else.
    await server.post('/articleLike', { type: 4, article_id: 50 }, newcomer)
    await server.post('/diary/diary_like_submit', { diary_id: 7 }, newcomer)
    const ids = async (type: number) => (await server.post('/articleLikeList', { type, page: 1, limit: 10 }, newcomer)).data.data.map(({ id }) => id)
    expect([await ids(1), await ids(4)]).toEqual([[4], [50]])
    expect((await server.get('/diary/user_diary_like_list', { page: 1 }, newcomer)).data.data.map(({ id }) => id)).toEqual([7])

    const gone = await server.post('/articleLike', { type: 1, article_id: 4 }, newcomer)
    // The second call takes the like back, so the count falls by exactly one from the first
    // answer.
    expect(gone.data).toEqual({ state: 0, like_num: liked.data.like_num - 1 })
    expect(await ids(1)).toEqual([])
  })
})
