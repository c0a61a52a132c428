/*
 * Follows a goods filter from the panel's fields through `confirm`, `reset` and a change of city
 * to the query that `goodsQuery` makes. The filter and `apply` are shared by the tests and set
 * back before each.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { goodsQuery, type GoodsFilter } from './goods-filter'
import { useGoodsFilter } from './use-goods-filter'

const xiamen = { code: 350200, name: '厦门市' }
const apply = vi.fn<(fromTop: boolean) => void>()
const filter = ref<GoodsFilter>({ sort: 0, city: xiamen })
beforeEach(() => {
  apply.mockClear()
  filter.value = { sort: 0, city: xiamen }
})

// A lowest price alone gets its upper end, a highest alone starts at 0. Prices in the wrong order,
// 900 to 300, pass unchanged.
it.each([
  ['500', '', '500', '10000000'],
  ['', '800', '0', '800'],
  ['900', '300', '900', '300'],
  ['', '', '', ''],
])('takes the prices "%s" to "%s" as "%s" to "%s"', (least, most, price_range_min, price_range_max) => {
  const { screen, confirm } = useGoodsFilter(filter, apply)
  screen.value = { hospital_type: 2, price_range_min: least, price_range_max: most }
  // What is typed stays in the panel until it is confirmed.
  expect(filter.value).toEqual({ sort: 0, city: xiamen })
  confirm()
  expect(goodsQuery(filter.value)).toEqual({ sort: 0, city_id: 350200, company_type: 2, price_range_min, price_range_max })
  // The 0 is put into the panel as well, but the added upper end is only in the query: after "500"
  // alone the highest price still shows empty.
  expect(screen.value).toMatchObject({ price_range_min, price_range_max: most })
  expect(apply).toHaveBeenCalledOnce()
})

it('lists anew once the emptied panel closes, and starts another city without the former filter', async () => {
  const { screen, open, items, confirm, reset, changeSort, changeCity } = useGoodsFilter(filter, apply)
  const choose = () => {
    screen.value = { hospital_type: 5, price_range_min: '1', price_range_max: '9' }
    confirm()
  }
  choose()
  apply.mockClear()
  open.value = 'screen'
  // The watcher must see the panel open first. Opened and closed within one tick, `open` would end
  // where it began and the list would not be asked for again.
  await nextTick()
  reset()
  expect(apply).not.toHaveBeenCalled()
  expect(filter.value).toEqual({ sort: 0, city: xiamen, company_type: 0, price_range_min: '', price_range_max: '' })
  open.value = ''
  await nextTick()
  expect(apply).toHaveBeenCalledOnce()

  choose()
  changeSort(4)
  // The city empties the panel's fields but keeps the order, so sort 4 remains and gives the label
  // 价格最低.
  changeCity({ code: 0, name: '全部城市' })
  expect(goodsQuery(filter.value)).toEqual({ sort: 4, city_id: 0, company_type: 0, price_range_min: '', price_range_max: '' })
  expect(items.value.map(({ label }) => label)).toEqual(['全部城市', '价格最低', '筛选'])
})
