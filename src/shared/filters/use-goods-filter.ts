import { computed, ref, watch, type Ref } from 'vue'
import type { ListedCity } from '@/shared/location/record'
import type { FilterItem } from './FilterBar.vue'
import { completePrices, emptyScreen, goodsSorts, type GoodsFilter } from './goods-filter'

type Panel = 'city' | 'sort' | 'screen'

/**
 * The choices of a goods list's filter bar. `apply` runs when one takes effect, and says whether the page goes to its top;
 * `emptied` when the panel was emptied, by hand or with another city.
 */
export function useGoodsFilter(filter: Ref<GoodsFilter>, apply: (fromTop: boolean) => void, emptied = () => {}) {
  const { company_type: hospital_type = 0, price_range_min = '', price_range_max = '' } = filter.value
  const screen = ref({ hospital_type, price_range_min, price_range_max })
  const open = ref<Panel | ''>('')
  /** The panel was emptied, and the list doesn't know yet. */
  let isEmptied = false

  const items = computed<FilterItem<Panel>[]>(() => {
    const { city, sort, company_type, price_range_min, price_range_max } = filter.value
    return [
      { key: 'city', label: city.name },
      { key: 'sort', label: goodsSorts[sort]?.name ?? '' },
      { key: 'screen', label: '筛选', icon: 'filter', active: Boolean(company_type || price_range_min || price_range_max) },
    ]
  })

  function take(change: Partial<GoodsFilter>, fromTop = true) {
    filter.value = { ...filter.value, ...change }
    isEmptied = false
    open.value = ''
    apply(fromTop)
  }

  function emptyPanel(): Partial<GoodsFilter> {
    screen.value = emptyScreen()
    emptied()
    return { company_type: 0, price_range_min: '', price_range_max: '' }
  }

  /** Empties the panel. The list follows once it closes, as more may be chosen until then. */
  function reset() {
    filter.value = { ...filter.value, ...emptyPanel() }
    isEmptied = true
  }
  watch(open, (panel) => {
    if (panel === 'screen' || !isEmptied) return
    isEmptied = false
    apply(false)
  })

  function confirm() {
    screen.value = completePrices(screen.value)
    const { hospital_type, price_range_min, price_range_max } = screen.value
    take({ company_type: hospital_type, price_range_min, price_range_max })
  }

  const changeCity = (city: ListedCity) => take({ ...emptyPanel(), city })

  return { screen, open, items, reset, confirm, changeCity, changeSort: (sort: number) => take({ sort }, false) }
}
