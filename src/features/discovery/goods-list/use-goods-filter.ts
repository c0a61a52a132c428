/*
 * Keeps two states apart: `screen` is what the panel shows, `filter` is what the list is loaded
 * with. `confirm` carries the first over into the second. Whatever should reload the list goes
 * through `take`; `reset` alone changes the filter without loading.
 */
import { computed, ref, shallowRef } from 'vue'
import type { Id } from '@/api/types/common'
import { allCities, readLocation } from '@/shared/location/record'
import { completePrices, emptyScreen, sorts, type GoodsFilter } from './goods-filter'

type Panel = 'city' | 'sort' | 'screen'

/** The filter bar of a goods list. `apply` loads the list anew when a choice takes effect, and may show the page from its top. */
export function useGoodsFilter(apply: (fromTop: boolean) => void) {
  const filter = shallowRef<GoodsFilter>({ sort: 0 })
  const screen = ref(emptyScreen())
  const open = ref<Panel | ''>('')
  const cityName = ref(readLocation()?.name || allCities.name)

  // The screen item is active with a clinic type or with both prices. After `confirm` one price is
  // enough, since '' to '800' has become '0' to '800', and the string '0' is truthy.
  const items = computed(() => {
    const { hospital_type, price_range_min, price_range_max } = screen.value
    return [
      { key: 'city' as const, label: cityName.value },
      { key: 'sort' as const, label: sorts[filter.value.sort]?.name ?? '' },
      { key: 'screen' as const, label: '筛选', icon: 'filter', active: hospital_type > 0 || Boolean(price_range_min && price_range_max) },
    ]
  })

  // The filter is replaced as a whole because a `shallowRef` doesn't notice changes inside its
  // value. `apply` comes last, so it already reads the new filter.
  function take(change: Partial<GoodsFilter>, fromTop = true) {
    filter.value = { ...filter.value, ...change }
    open.value = ''
    apply(fromTop)
  }

  /** Empties the panel. The list follows with its next load. */
  function reset() {
    screen.value = emptyScreen()
    filter.value = { ...filter.value, company_type: 0, price_range_min: '', price_range_max: '' }
  }

  function confirm() {
    // Written back to the panel, so that it shows the same prices that are sent.
    screen.value = completePrices(screen.value)
    const { hospital_type, price_range_min, price_range_max } = screen.value
    take({ company_type: hospital_type, price_range_min, price_range_max })
  }

  function changeCity({ code, name }: { code: Id; name: string }) {
    // Clearing before `take` lets one load cover both the new city and the emptied filter.
    reset()
    cityName.value = name
    take({ city_id: code })
  }

  return { filter, screen, open, items, reset, confirm, changeCity, changeSort: (sort: number) => take({ sort }, false) }
}
