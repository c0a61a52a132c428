import { ref } from 'vue'
import { getGoodsList } from '@/api/goods'
import { onReachBottom, onShow, usePage } from '@/runtime/page'
import { currentCity, readLocation } from '@/shared/location/record'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** Goods for the city that is set. While none is, they wait until somebody comes to the end of the page. */
export function useRecommendedGoods() {
  const page = usePage()
  const list = usePagedList((page) => getGoodsList({ is_recom: 1, sort: 0, page, limit: 20, city_id: currentCity().code }), { immediate: false, once: true })
  const started = ref(false)

  function start() {
    started.value = true
    void list.restart()
  }

  let shownCity: string | undefined
  onShow(() => {
    const city = readLocation()?.code.toString()
    if (city === shownCity) return
    shownCity = city
    page.scrollTo(0)
    start()
  })
  onReachBottom(() => {
    if (!started.value) start()
  })

  return { list, started }
}
