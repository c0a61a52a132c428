import { beforeEach, expect, it, vi } from 'vitest'
import { useLabelledGoods } from './use-labelled-goods'

const { getGoodsLable, getGoodsList } = vi.hoisted(() => ({ getGoodsLable: vi.fn(), getGoodsList: vi.fn() }))
vi.mock('@/api/category', () => ({ getGoodsLable }))
vi.mock('@/api/goods', () => ({ getGoodsList }))
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))

const label = { id: 4, name: '皮肤美容', count: 1 }
const reply = (id: number) => ({ data: { code: 0, data: [{ id, name: '' }], meta: { current_page: 1, last_page: 1 } } })
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  vi.resetAllMocks()
  getGoodsLable.mockResolvedValue({ data: { code: 0, data: [label] } })
  getGoodsList.mockResolvedValue(reply(1))
})

it('asks for the goods of the chosen label, and drops a late reply of the former one', async () => {
  const { choose, labels, list } = useLabelledGoods({ company_id: 1 }, { goodsFilter: { city_id: 0 } })
  let answerLate: (late: unknown) => void = () => {}
  getGoodsList.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)))
  await settled()
  expect(labels.value.map(({ name }) => name)).toEqual(['全部', '皮肤美容'])
  expect(getGoodsList).toHaveBeenLastCalledWith({ company_id: 1, city_id: 0, page: 1, limit: 10 })

  getGoodsList.mockResolvedValueOnce(reply(2))
  choose(4)
  expect(getGoodsList).toHaveBeenLastCalledWith(expect.objectContaining({ category_id: 4 }))
  await settled()
  answerLate(reply(1))
  await settled()
  expect(list.rows.map(({ id }) => id)).toEqual([2])

  choose('tj')
  expect(getGoodsList).toHaveBeenLastCalledWith(expect.objectContaining({ is_recom: 1 }))
})

it.each([
  [true, 0],
  [false, 1],
])('without labels it asks for goods unless only labelled ones count (%s)', async (onlyLabelled, calls) => {
  getGoodsLable.mockResolvedValue({ data: { code: 0, data: [] } })
  useLabelledGoods({ company_id: 1 }, { onlyLabelled })
  await settled()
  expect(getGoodsList).toHaveBeenCalledTimes(calls)
})
