import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import type { GoodsFilter } from './goods-filter'
import { useGoodsFilter } from './use-goods-filter'

const apply = vi.fn<(fromTop: boolean) => void>()
const filter = ref<GoodsFilter>({ sort: 0 })
beforeEach(() => {
  apply.mockClear()
  filter.value = { sort: 0 }
  localStorage.clear()
})

it.each([
  ['500', '', '0', '500'],
  ['', '800', '0', '800'],
  ['900', '300', '900', '300'],
  ['', '', '', ''],
])('takes the prices "%s" to "%s" as "%s" to "%s"', (least, most, price_range_min, price_range_max) => {
  const { screen, confirm } = useGoodsFilter(filter, apply)
  screen.value = { hospital_type: 2, price_range_min: least, price_range_max: most }
  expect(filter.value).toEqual({ sort: 0 })
  confirm()
  expect(filter.value).toEqual({ sort: 0, company_type: 2, price_range_min, price_range_max })
  expect(screen.value).toMatchObject({ price_range_min, price_range_max })
  expect(apply).toHaveBeenCalledOnce()
})

it('empties the panel without loading, and starts another city without the former filter', () => {
  const { screen, items, confirm, reset, changeSort, changeCity } = useGoodsFilter(filter, apply)
  const choose = () => {
    screen.value = { hospital_type: 5, price_range_min: '1', price_range_max: '9' }
    confirm()
  }
  choose()
  apply.mockClear()
  reset()
  expect(apply).not.toHaveBeenCalled()
  expect(filter.value).toEqual({ sort: 0, company_type: 0, price_range_min: '', price_range_max: '' })

  choose()
  changeSort(4)
  changeCity({ code: 0, name: '全部城市' })
  expect(filter.value).toEqual({ sort: 4, city_id: 0, company_type: 0, price_range_min: '', price_range_max: '' })
  expect(items.value.map(({ label }) => label)).toEqual(['全部城市', '价格最低', '筛选'])
})
