import { computed, ref, type Ref } from 'vue'
import type { Id } from '@/api/types/common'
import { allCities, readLocation } from '@/shared/location/record'
import type { FilterItem } from './FilterBar.vue'
import { completePrices, emptyScreen, goodsSorts, type GoodsFilter } from './goods-filter'

type Panel = 'city' | 'sort' | 'screen'

/**
 * The choices of a goods list's filter bar. `apply` runs when one takes effect, and says whether the page goes to its top;
 * `emptied` when the panel was emptied, by hand or with another city.
 */
export function useGoodsFilter(filter: Ref<GoodsFilter>, apply: (fromTop: boolean) => void, emptied = () => {}) {
  const screen = ref(emptyScreen())
  const open = ref<Panel | ''>('')
  const cityName = ref(readLocation()?.name || allCities.name)

  const items = computed<FilterItem<Panel>[]>(() => {
    const { hospital_type, price_range_min, price_range_max } = screen.value
    return [
      { key: 'city', label: cityName.value },
      { key: 'sort', label: goodsSorts[filter.value.sort]?.name ?? '' },
      { key: 'screen', label: '筛选', icon: 'filter', active: hospital_type > 0 || Boolean(price_range_min && price_range_max) },
    ]
  })

  function take(change: Partial<GoodsFilter>, fromTop = true) {
    filter.value = { ...filter.value, ...change }
    open.value = ''
    apply(fromTop)
  }

  function emptyPanel(): Partial<GoodsFilter> {
    screen.value = emptyScreen()
    emptied()
    return { company_type: 0, price_range_min: '', price_range_max: '' }
  }

  /** Empties the panel. The list follows with its next load. */
  const reset = () => (filter.value = { ...filter.value, ...emptyPanel() })

  function confirm() {
    screen.value = completePrices(screen.value)
    const { hospital_type, price_range_min, price_range_max } = screen.value
    take({ company_type: hospital_type, price_range_min, price_range_max })
  }

  function changeCity({ code, name }: { code: Id; name: string }) {
    cityName.value = name
    take({ ...emptyPanel(), city_id: code })
  }

  return { screen, open, items, reset, confirm, changeCity, changeSort: (sort: number) => take({ sort }, false) }
}
