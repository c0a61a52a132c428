import { computed, ref, watch } from 'vue'
import { useKept } from '@/runtime/memory'
import { lifebeautyAds, lifebeautyComstore } from '@/api/local-shop'
import type { Id } from '@/api/types/common'
import { chosenMerchant, listedMerchant } from '@/shared/cards/merchants'
import type { ShopFilter } from '@/shared/filters/use-shop-filter'
import { readLocation, whereabouts } from '@/shared/location/record'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'
import { useSession } from '@/store/session'

const mostCategories = 10

/** What the landing page shows, and its shops by kind. It keeps the city that it was opened in. */
export function useLanding(toStart: () => void) {
  const { code } = readLocation() ?? {}
  const place = { city_id: code || useSession().userInfo.info?.city_id || undefined, ...whereabouts() }

  const setup = useRecord(() => lifebeautyComstore({ prepare: 1 }))
  const ads = useRecord(() => lifebeautyAds())

  const tabs = computed(() => (setup.data?.top_cates ?? []).map(({ id, name }) => ({ type: id, name })))
  const tab = ref<Id>()
  const filter = useKept<ShopFilter>('filter', {})

  /** Those that the server puts first don't come a second time. */
  const chosen = new Set<Id>()
  const list = usePagedList((page) => lifebeautyComstore({ cates: tab.value, ...filter.value, ...place, page, limit: 10 }), {
    immediate: false,
    rowsOf: ({ data }) => {
      const first = (Number(data?.current_page) === 1 && data?.chosen) || []
      if (Number(data?.current_page) === 1) chosen.clear()
      for (const { id } of first) chosen.add(id)
      const others = (data?.data ?? []).filter(({ id }) => !chosen.has(id))
      return [...first.map((shop) => ({ id: shop.id, ...chosenMerchant(shop) })), ...others.map((shop) => ({ id: shop.id, ...listedMerchant(shop) }))]
    },
  })

  function restart() {
    toStart()
    void list.restart()
  }

  function chooseTab(id: Id) {
    if (id === tab.value) return
    tab.value = id
    restart()
  }

  // Where the server names no kinds there are shops all the same
  watch(
    () => setup.data,
    () => {
      const [first] = tabs.value
      if (first) chooseTab(first.type)
      else restart()
    },
    { once: true },
  )

  return {
    setup,
    ads,
    categories: computed(() => setup.data?.recom_cates?.slice(0, mostCategories) ?? []),
    tabs,
    tab,
    filter,
    list,
    restart,
    chooseTab,
  }
}
