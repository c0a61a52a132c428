import { beforeEach, expect, it, vi } from 'vitest'
import { shortAnswer } from './answer-text'
import { stockPicture } from './stock-picture'
import { useReviews } from './use-reviews'

const { productEvaluateListData } = vi.hoisted(() => ({ productEvaluateListData: vi.fn() }))
vi.mock('@/api/goods', () => ({ productEvaluateListData }))
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))
beforeEach(() => vi.resetAllMocks())

it('cuts answers of more than sixty characters', () => {
  expect(shortAnswer('好'.repeat(60))).toBe('好'.repeat(60))
  expect(shortAnswer('好'.repeat(61))).toBe(`${'好'.repeat(60)}...`)
})

it.each([
  [1, 0, 'zs_1'],
  [4, 0.99, 'yy_4'],
  [9, 0.99, 'mly_3'],
  [undefined, 0.5, 'mly_2'],
])('kind %s has its own pictures', (type, chance, name) => expect(stockPicture(type, chance)).toBe(`static/hospital/hospital_${name}.png`))

it('keeps the tabs over a score that nobody gave', async () => {
  productEvaluateListData.mockResolvedValueOnce({
    data: { code: 0, data: { scores: { 0: { name: '全部', value: 0, count: 2 }, 3: { name: '差评', value: 3, count: 0 } } } },
  })
  productEvaluateListData.mockResolvedValue({ data: { code: 0, data: { data: [{ id: 1 }], current_page: 1, last_page: 1 } } })
  const { tabs, list, changeTab } = useReviews(1)
  await vi.waitFor(() => expect(list.rows).toHaveLength(1))

  productEvaluateListData.mockResolvedValue({ data: { code: 0, data: { data: [], current_page: 1, last_page: 1 } } })
  changeTab(3)
  await vi.waitFor(() => expect(list.empty).toBe(true))
  expect(tabs.value.map(({ name }) => name)).toEqual(['全部(2)', '差评'])
  expect(productEvaluateListData).toHaveBeenLastCalledWith({ company_id: 1, scores: 3, page: 1, limit: 5 })
})
