import { getDoctorList } from '@/api/doctor'
import { queryOf } from '@/shared/filters/query-of'
import { useDirectory } from './use-directory'

/** The number of a tab is also the order that it opens with. */
export const doctorTabs = [
  { type: 0, name: '全部医生' },
  { type: 1, name: '服务最多' },
  { type: 3, name: '评价最好' },
]

/** All doctors by a filter, and two rankings within the same city and kind of clinic. */
export function useDoctorDirectory() {
  const directory = useDirectory(0, ({ filter, place, page }) => getDoctorList({ ...queryOf(filter), ...place, is_area: 0, page, limit: 10 }))

  function choose(tab: number) {
    directory.filter.value = { ...directory.filter.value, sort: tab }
    directory.choose(tab)
  }
  return { ...directory, choose }
}
