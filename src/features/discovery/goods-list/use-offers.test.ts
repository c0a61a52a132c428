/*
 * Runs `useOffers` against a small paged catalogue kept in memory. The tests page through goods
 * and then clinics, and check that no clinic comes twice, that a late reply can't disturb a newer
 * run, and that missing goods, words or recommendations are borne. Each list lives in an effect
 * scope that ends with its test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import type { GoodsFilter } from '@/shared/filters/goods-filter'
import { useOffers, type Offer } from './use-offers'

/** A catalogue with so many goods and clinics; two clinics are recommended on top. */
const { server, getGoodsList, companyList, companyRecommend } = vi.hoisted(() => {
  // 45 goods make three pages of 20, and 23 clinics three pages of 10. Of the recommended clinics,
  // 5 is also among those found, while 40 is not.
  const server = { goods: 45, clinics: 23, recommended: [5, 40] }
  // Page 3 of 45 goods has 45 - 40 = 5 rows. Past the end the count is held at 0, and `last_page`
  // is at least 1 even without rows.
  const reply = (prefix: string, count: number, { page, limit }: { page: number; limit: number }, beside = {}) => ({
    data: {
      code: 0,
      data: Array.from({ length: Math.max(Math.min(limit, count - (page - 1) * limit), 0) }, (_, index) => ({
        id: (page - 1) * limit + index + 1,
        name: prefix,
        company: { latitude: 24.5, longitude: 118.1 },
      })),
      meta: { current_page: page, last_page: Math.max(Math.ceil(count / limit), 1) },
      ...beside,
    },
  })
  type Query = { page: number; limit: number; sort?: number }
  // Only the first page of clinics brings `glArr`, so seeing it in later queries proves that the
  // list has remembered it.
  return {
    server,
    getGoodsList: vi.fn(async (query: Query) => reply('goods', server.goods, query)),
    companyList: vi.fn(async (query: Query) => reply('clinic', server.clinics, query, query.page === 1 ? { glArr: [1, 2] } : {})),
    companyRecommend: vi.fn(async () => ({ data: { code: 0, data: server.recommended.map((id) => ({ id, name: 'clinic' })) } })),
  }
})
// Vitest moves these mocks above the imports, which is why their functions come from `vi.hoisted`.
vi.mock('@/api/goods', () => ({ getGoodsList }))
vi.mock('@/api/hospital', () => ({ companyList, companyRecommend }))

const city = { code: 0, name: '全部城市' }

let scope: EffectScope
beforeEach(() => {
  Object.assign(server, { goods: 45, clinics: 23 })
  vi.clearAllMocks()
  scope = effectScope()
  // A function returned from `beforeEach` runs as clean-up after the test.
  return () => scope.stop()
})

const listOf = (options: { filter?: () => GoodsFilter; keyword?: string } = {}) =>
  scope.run(() =>
    useOffers({
      subject: { category_id: '4' },
      filter: options.filter ?? (() => ({ sort: 0, city })),
      // Only the first two characters are searched for, so 皮肤美容 is sent as 皮肤.
      keyword: async () => options.keyword ?? '皮肤美容',
      location: { code: 350200, name: '厦门', latitude: 24.5, longitude: 118.1 },
    }),
  )!

const ids = (rows: Offer[]) => ({
  goods: rows.flatMap(({ goods }) => goods?.id ?? []),
  clinics: rows.flatMap(({ clinic }) => clinic?.id ?? []),
})

async function toTheEnd(list: ReturnType<typeof listOf>) {
  // The limit of 20 pages ends the test even if the state never leaves 'more'.
  for (let pages = 0; list.state === 'more' && pages < 20; pages++) await list.more()
}

it('comes to all goods and then to all clinics, each once', async () => {
  const list = listOf()
  await list.refresh()
  await toTheEnd(list)

  expect(list.state).toBe('end')
  const { goods, clinics } = ids(list.rows)
  expect(goods).toEqual(Array.from({ length: 45 }, (_, index) => index + 1))
  expect(new Set(clinics).size).toBe(clinics.length)
  // Sorted, because the recommended 40 comes with the first page of clinics, between 10 and 11.
  expect(clinics.toSorted((one, other) => Number(one) - Number(other))).toEqual([...Array.from({ length: 23 }, (_, index) => index + 1), 40])
  expect(list.rows.findIndex(({ clinic }) => clinic)).toBe(45)
  // The phone and the company have the same coordinates.
  expect(list.rows[0]?.goods?.distance).toBe('0米')
  expect(companyList.mock.calls.map(([query]) => query)).toMatchObject([
    { page: 1, keyword: '皮肤', city_id: 0, glArr: undefined },
    { page: 2, glArr: [1, 2] },
    { page: 3, glArr: [1, 2] },
  ])
})

it('shows the clinics alone when there are no goods, and nothing without a word to find them by', async () => {
  // An empty reply still counts as one page of goods, so the clinics begin on page 2 of the list.
  server.goods = 0
  const list = listOf()
  await list.refresh()
  await toTheEnd(list)
  expect(ids(list.rows)).toMatchObject({ goods: [], clinics: expect.arrayContaining([1, 23]) as number[] })

  // Without a keyword the clinics end at once with an empty page, and the server isn't asked for
  // them.
  const wordless = listOf({ keyword: '' })
  await wordless.refresh()
  await toTheEnd(wordless)
  expect([wordless.empty, wordless.rows]).toEqual([true, []])
})

it('keeps to the newest filter when an older reply comes late', async () => {
  let sort = 3
  const list = listOf({ filter: () => ({ sort, city }) })
  let answerLate = () => {}
  const usual = getGoodsList.getMockImplementation()!
  // Holds back the first request only; later ones get the usual reply.
  getGoodsList.mockImplementationOnce(async (query) => {
    await new Promise<void>((resolve) => (answerLate = resolve))
    return usual(query)
  })
  const late = list.restart()

  sort = 4
  server.goods = 3
  await list.restart()
  // The held reply reads the count when it is released, so it reports three pages of goods where
  // the newer run has one.
  server.goods = 45
  answerLate()
  await late

  expect(ids(list.rows).goods).toEqual([1, 2, 3])
  // In the newer run page 2 is the first page of clinics. Had the late reply changed its page
  // count to 3, goods would be asked for again.
  await list.more()
  // the late reply knew of two more pages of goods
  expect(ids(list.rows).clinics.length).toBeGreaterThan(0)
})

it('does without recommendations that fail', async () => {
  server.goods = 1
  companyRecommend.mockRejectedValueOnce(new Error('offline'))
  const list = listOf()
  await list.refresh()
  await list.more()
  // The ten clinics found stay; with recommendations there would be an eleventh, 40.
  expect(ids(list.rows).clinics).toHaveLength(10)
})
