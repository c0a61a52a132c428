import { computed } from 'vue'
import { useKept } from '@/runtime/memory'
import { lifebeautyComstore } from '@/api/local-shop'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { onShow } from '@/runtime/page'
import type { ShopFilter } from '@/shared/filters/use-shop-filter'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'
import { useShopLocation } from './use-shop-location'

const firstTab = 0

/** The shops around the person, by kind and filter. `toStart` goes to where their list begins. */
export function useShopHome(toStart: () => void) {
  const place = useShopLocation(moveOn)
  const setup = useRecord(() => lifebeautyComstore({ prepare: 1, ...place.position() }))
  const tabs = computed(() => setup.data?.top_cates ?? [])

  // Before the strip of tabs brings back its own: that would be another kind, which begins without a filter
  const tab = useKept('kind', firstTab)
  /** Before a tab was tapped all kinds are asked for. */
  const cates = useKept<Id>('cates', 0)
  const filter = useKept<ShopFilter>('filter', {})

  const list = usePagedList((page) => lifebeautyComstore({ ...filter.value, ...place.position(), cates: cates.value, page, limit: 20 }))

  function restart() {
    toStart()
    return list.restart()
  }

  /** Another place has other shops, and other districts to choose from. Before the first one, only a district was another city's. */
  function moveOn(wasKnown: boolean) {
    if (wasKnown || filter.value.area) filter.value = {}
    void setup.load()
    void restart()
  }

  async function open(index: number) {
    tab.value = index
    cates.value = tabs.value[index]?.id ?? 0
    filter.value = {}
    await restart()
  }

  async function chooseTab(index: number) {
    if (index === tab.value) return
    await open(index)
    if (!list.empty || tab.value !== index || index === firstTab) return
    msg('当前条件无数据，为您切换到精选', 1500, true)
    await open(firstTab)
  }

  let shows = 0
  onShow(() => {
    // Whoever said no is asked again now and then, not each time
    if (!place.readStored() && ++shows > 1 && shows % 3 === 1) void place.getLocation()
  })

  return { setup, tabs, tab, filter, list, restart, chooseTab }
}
