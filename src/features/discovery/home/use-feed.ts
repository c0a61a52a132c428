import { ref, shallowRef, type Ref } from 'vue'
import { goodsCategorys, primecompanyGoods } from '@/api/home'
import type { Id, Named } from '@/api/types/common'
import { usePage } from '@/runtime/page'
import { heard } from '@/shared/changes/answer'
import { useLocation } from '@/shared/location/use-location'
import { usePagedList } from '@/shared/loading/use-paged-list'

const everything: Named = { id: 0, name: '全部' }

/** The selected merchants of the page's city, all of them or those of one category. `place` is where they stand on the page. */
export function useFeed(place: Readonly<Ref<HTMLElement | null>>) {
  const page = usePage()
  const tabs = shallowRef<Named[]>([everything])
  const current = ref<Id>(everything.id)
  const { location, locating, read: findCity } = useLocation({ onCityChange: reload })
  let tabsOf: Id | undefined

  const list = usePagedList(
    (number) => {
      const { code = 0, latitude, longitude } = location.value ?? {}
      const position = { ...(latitude && { latitude }), ...(longitude && { longitude }) }
      void loadTabs(code)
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
    void list.restart()
  }

  /** They come with a city's merchants; when they could not be had, the next page of merchants tries again. */
  async function loadTabs(city: Id) {
    if (tabsOf === city) return
    tabsOf = city
    const reply = await heard(goodsCategorys())
    if (reply?.code === 0) tabs.value = [everything, ...(reply.data ?? [])]
    else tabsOf = undefined
  }

  function changeNav({ id }: Named) {
    const scroller = page.scroller()
    if (scroller && place.value) page.scrollTo(scroller.scrollTop + place.value.getBoundingClientRect().top - scroller.getBoundingClientRect().top)
    current.value = id
    void list.restart()
  }

  return { tabs, current, list, locating, retry, changeNav }
}
