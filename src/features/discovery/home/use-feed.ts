import { computed, ref, type Ref } from 'vue'
import { goodsCategorys, primecompanyGoods } from '@/api/home'
import type { Id, Named } from '@/api/types/common'
import { usePage } from '@/runtime/page'
import { useLocation } from '@/shared/location/use-location'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

const everything: Named = { id: 0, name: '全部' }

/** The selected merchants of the page's city, all of them or those of one category. `place` is where they stand on the page. */
export function useFeed(place: Readonly<Ref<HTMLElement | null>>) {
  const page = usePage()
  const categories = useRecord(goodsCategorys, { immediate: false, once: true })
  const tabs = computed<Named[]>(() => [everything, ...(categories.data ?? [])])
  const current = ref<Id>(everything.id)
  const { location, locating, read: findCity } = useLocation({ onCityChange: reload })

  const list = usePagedList(
    (number) => {
      const { code = 0, latitude, longitude } = location.value ?? {}
      const position = { ...(latitude && { latitude }), ...(longitude && { longitude }) }
      return primecompanyGoods({ is_recom: 1, sort: 0, page: number, limit: 20, catalog_id: current.value, city_id: code, show_area: 1, ...position })
    },
    { immediate: false, once: true },
  )

  /** After a start without a server not even the city is known. */
  async function retry() {
    await findCity()
    await list.more()
  }

  /** Another city begins at the top, with all its merchants. */
  function reload() {
    page.scrollTo(0)
    current.value = everything.id
    void categories.load()
    void list.restart()
  }

  function changeNav({ id }: Named) {
    const scroller = page.scroller()
    if (scroller && place.value) page.scrollTo(scroller.scrollTop + place.value.getBoundingClientRect().top - scroller.getBoundingClientRect().top)
    current.value = id
    void list.restart()
  }

  return { tabs, current, list, locating, retry, changeNav }
}
