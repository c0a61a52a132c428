/*
 * Checks that choices in the panel (`screen`) reach the list's `filter` only when confirmed, and
 * which actions call `apply`. The distance texts of the same lists are tested at the end.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { distanceText, printMetres } from './distance'
import { useGoodsFilter } from './use-goods-filter'

const apply = vi.fn<(fromTop: boolean) => void>()
// All cases share one mock, so calls left from one would spoil the counts of the next.
beforeEach(() => {
  apply.mockClear()
  localStorage.clear()
})

// A single price counts as the upper limit, with 0 as the lower one. Two empty prices stay empty,
// and a pair is passed on in the order given.
it.each([
  ['500', '', '0', '500'],
  ['', '800', '0', '800'],
  ['900', '300', '900', '300'],
  ['', '', '', ''],
])('takes the prices "%s" to "%s" as "%s" to "%s"', (least, most, price_range_min, price_range_max) => {
  const { filter, screen, confirm } = useGoodsFilter(apply)
  screen.value = { hospital_type: 2, price_range_min: least, price_range_max: most }
  // The panel is filled in, but nothing has taken effect yet.
  expect(filter.value).toEqual({ sort: 0 })
  confirm()
  expect(filter.value).toEqual({ sort: 0, company_type: 2, price_range_min, price_range_max })
  expect(screen.value).toMatchObject({ price_range_min, price_range_max })
  expect(apply).toHaveBeenCalledOnce()
})

it('empties the panel without loading, and starts another city without the former filter', () => {
  const { filter, screen, items, confirm, reset, changeSort, changeCity } = useGoodsFilter(apply)
  const choose = () => {
    screen.value = { hospital_type: 5, price_range_min: '1', price_range_max: '9' }
    confirm()
  }
  choose()
  // `choose` has called `apply` by confirming; only calls made by `reset` should count below.
  apply.mockClear()
  reset()
  expect(apply).not.toHaveBeenCalled()
  expect(filter.value).toEqual({ sort: 0, company_type: 0, price_range_min: '', price_range_max: '' })

  choose()
  changeSort(4)
  changeCity({ code: 0, name: '全部城市' })
  // The sort order outlives the change of city, while clinic type 5 and the prices 1 to 9 are
  // gone.
  expect(filter.value).toEqual({ sort: 4, city_id: 0, company_type: 0, price_range_min: '', price_range_max: '' })
  expect(items.value.map(({ label }) => label)).toEqual(['全部城市', '价格最低', '筛选'])
})

it('prints distances, and none from or to an unknown place', () => {
  // The unit depends on the unrounded metres: 1000 still prints as metres, 1000.4 as kilometres.
  expect([860.4, 1000, 1000.4, 12_345].map(printMetres)).toEqual(['860米', '1000米', '1.0公里', '12.3公里'])
  // 0.009 degrees of latitude are about 1 km. Coordinates may be strings as well as numbers.
  expect(distanceText({ latitude: 24.4798, longitude: 118.0894 }, { latitude: '24.4888', longitude: '118.0894' })).toBe('1.0公里')
  expect(distanceText({}, { latitude: 24, longitude: 118 })).toBeUndefined()
  expect(distanceText({ latitude: 24, longitude: 118 }, undefined)).toBeUndefined()
})
