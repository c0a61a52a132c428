import { computed, ref, shallowRef } from 'vue'
import { companyList, rankingList } from '@/api/hospital'
import type { HospitalEntry } from '@/api/types/hospital'
import { msg, withLoading } from '@/runtime/feedback'
import type { ClinicFilter } from '@/shared/filters/clinic-filter'
import { queryOf } from '@/shared/filters/query-of'
import { locate } from '@/shared/location/locate'
import { currentCity, readLocation } from '@/shared/location/record'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** The tabs; a ranking's number is also its order. */
export const directoryTabs = [
  { type: 3, name: '全部机构' },
  { type: 4, name: '销量最高' },
  { type: 5, name: '人气最高' },
]

const rankings: Record<number, 'sales' | 'followers'> = { 4: 'sales', 5: 'followers' }
const limit = 10

/** All clinics by a filter, and two rankings of those in the customer's own city. */
export function useDirectory() {
  const tab = ref(3)
  const ranking = computed(() => rankings[tab.value])
  const filter = shallowRef<ClinicFilter>({ sort: 0, nature: 0, city: currentCity() })
  /** Nobody knows yet in which city the customer is. */
  const unplaced = ref(false)

  async function load(page: number) {
    const location = readLocation()
    unplaced.value = !location
    if (!location) {
      msg('定位失败')
      throw new Error('No location yet')
    }
    const { longitude, latitude } = location
    const reply = await (ranking.value
      ? rankingList({ sort: tab.value, page, limit, longitude, latitude })
      : companyList({ ...queryOf(filter.value), is_area: 0, page, limit }))
    if (reply.data.data?.length === 0) msg('没有更多数据了')
    return reply
  }

  // A server that tells no last page ends the list with an empty one
  const list = usePagedList<Awaited<ReturnType<typeof load>>['data'], HospitalEntry>(load, { limit: 1 })

  /** The open tab starts anew as well. */
  function choose(next: number) {
    tab.value = next
    void list.restart()
  }

  async function findPlace() {
    await withLoading(locate, '正在定位')
    filter.value = { ...filter.value, city: currentCity() }
    await list.restart()
  }

  return { tab, ranking, filter, list, unplaced, choose, findPlace }
}
