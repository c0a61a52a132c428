import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { useKept } from '@/runtime/memory'
import type { Choice, Id } from '@/api/types/common'
import type { ShopCategory } from '@/api/types/shop'
import type { FilterItem } from './FilterBar.vue'
import type { NearbyPlace } from './NearbyPanel.vue'

/** The chosen part of a query for local shops. Without an order the nearest come first. */
export interface ShopFilter {
  cates?: Id
  orderby?: Id
  /** One of the two. */
  nearby?: Id
  area?: Id
}

type Panel = 'category' | 'place' | 'order'
type Item = Panel | 'nearest'
const nearest = '离我最近'

interface Options {
  category?: Ref<ShopCategory | undefined>
  /** The bar begins with the category. */
  byCategory?: () => boolean
  /** The order that 离我最近 asks for; without one the server has the nearest first by itself. */
  nearestFirst?: () => Id | undefined
}

/** The choices of a shop list's filter bar. `apply` runs when one takes effect. A page that puts `{}` in the filter's place begins anew. */
export function useShopFilter(
  filter: Ref<ShopFilter>,
  apply: () => void,
  { category = shallowRef(), byCategory = () => false, nearestFirst = () => undefined }: Options = {},
) {
  const open = ref<Item | ''>('')
  const place = useKept<NearbyPlace | undefined>('place', undefined)
  /** The switch 离我最近 and the order panel exclude each other. */
  const order = useKept<Choice | undefined>('order', undefined)
  const isNearest = useKept('nearest', false)

  watch(filter, (next) => {
    if (Object.keys(next).length) return
    place.value = order.value = undefined
    isNearest.value = false
  })

  const items = computed<FilterItem<Item>[]>(() => [
    byCategory() ? { key: 'category', label: category.value?.name ?? '全部', active: true } : { key: 'nearest', label: nearest, pressed: isNearest.value },
    { key: 'place', label: place.value?.name ?? '附近', active: !!(place.value?.nearby || place.value?.area) },
    { key: 'order', label: isNearest.value ? nearest : (order.value?.name ?? '智能排序'), active: isNearest.value || !!order.value },
  ])

  function take(change: ShopFilter) {
    filter.value = { ...filter.value, ...change }
    open.value = ''
    apply()
  }

  function toggleNearest() {
    isNearest.value = !isNearest.value
    order.value = undefined
    take({ orderby: isNearest.value ? nearestFirst() : undefined })
  }

  function chooseCategory(next: ShopCategory) {
    category.value = next
    take({ cates: next.id })
  }

  function choosePlace(next: NearbyPlace) {
    place.value = next
    take({ nearby: next.nearby, area: next.area })
  }

  function chooseOrder(next: Choice | undefined) {
    if (!next || next.value === order.value?.value) return
    order.value = next
    isNearest.value = next.name === nearest
    take({ orderby: next.value })
  }

  return { open, place, order, items, toggleNearest, chooseCategory, choosePlace, chooseOrder }
}
