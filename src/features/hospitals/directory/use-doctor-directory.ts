import { computed, ref, shallowRef } from 'vue'
import { getDoctorList } from '@/api/doctor'
import { msg, withLoading } from '@/runtime/feedback'
import type { ClinicFilter } from '@/shared/filters/clinic-filter'
import { queryOf } from '@/shared/filters/query-of'
import { locate } from '@/shared/location/locate'
import { currentCity, readLocation } from '@/shared/location/record'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** The number of a tab is also the order that it opens with. */
export const doctorTabs = [
  { type: 0, name: '全部医生' },
  { type: 1, name: '服务最多' },
  { type: 3, name: '评价最好' },
]

/** All doctors by a filter, and two rankings within the same city and kind of clinic. */
export function useDoctorDirectory() {
  const tab = ref(0)
  const filter = shallowRef<ClinicFilter>({ sort: 0, city: currentCity() })
  /** Nobody knows yet where the customer is. Who sets a filter gets a list all the same. */
  const unplaced = ref(false)
  let isFiltered = false

  async function load(page: number) {
    const location = readLocation()
    unplaced.value = !location && !isFiltered
    if (unplaced.value) {
      msg('定位失败')
      throw new Error('No location yet')
    }
    const place = location && { longitude: location.longitude, latitude: location.latitude }
    const reply = await getDoctorList({ ...queryOf(filter.value), ...place, is_area: 0, page, limit: 10 })
    if (reply.data.data?.length === 0) msg('没有更多数据了')
    return reply
  }
  const list = usePagedList(load)

  /** The open tab starts anew as well, and the first one in its usual order. */
  function choose(next: number) {
    tab.value = next
    filter.value = { ...filter.value, sort: next }
    isFiltered = false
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

  return { tab, ranked: computed(() => tab.value !== 0), filter, list, unplaced, choose, restart, findPlace }
}
