import { computed, ref } from 'vue'
import { useKept } from '@/runtime/memory'
import type { HttpReply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import type { ClinicFilter } from '@/shared/filters/clinic-filter'
import { usePagedList, type PagedList, type PagedReply, type RowOf } from '@/shared/loading/use-paged-list'
import { locate } from '@/shared/location/locate'
import { currentCity, readLocation, type LocationRecord } from '@/shared/location/record'

export interface Asked {
  tab: number
  filter: ClinicFilter
  /** Where the customer is; the distances are told from there. */
  place: Pick<LocationRecord, 'longitude' | 'latitude'>
  page: number
}

/** The lists of a directory: all entries by a filter under its first tab, rankings under the others. */
export function useDirectory<Body extends PagedReply>(firstTab: number, ask: (asked: Asked) => Promise<HttpReply<Body>>, { limit }: { limit?: number } = {}) {
  const tab = ref(firstTab)
  const ranked = computed(() => tab.value !== firstTab)
  const filter = useKept<ClinicFilter>('filter', { sort: 0, city: currentCity() })
  /** Nobody knows yet in which city the customer is. Who chooses one gets its list all the same. */
  const unplaced = ref(false)
  let isFiltered = false

  async function load(page: number) {
    const location = readLocation()
    unplaced.value = !location && (ranked.value || !isFiltered)
    if (unplaced.value) {
      msg('定位失败')
      throw new Error('No location yet')
    }
    const place = location?.longitude === undefined ? {} : { longitude: location.longitude, latitude: location.latitude }
    const reply = await ask({ tab: tab.value, filter: filter.value, place, page })
    const { data: rows } = reply.data
    if (Array.isArray(rows) && !rows.length) msg('没有更多数据了')
    return reply
  }
  const list = usePagedList<Body, RowOf<Body>>(load, { limit, once: true })

  /** The open tab starts anew as well. */
  function choose(next: number) {
    tab.value = next
    void list.restart()
  }

  function restart() {
    isFiltered = true
    void list.restart()
  }

  async function findPlace() {
    await withLoading(locate, '正在定位')
    filter.value = { ...filter.value, city: currentCity() }
    await list.restart()
  }

  return { tab, ranked, filter, list, unplaced, choose, restart, findPlace }
}

export type Directory<Row> = Omit<ReturnType<typeof useDirectory>, 'list'> & { list: PagedList<Row> }
