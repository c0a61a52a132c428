import { companyList, rankingList } from '@/api/hospital'
import { queryOf } from '@/shared/filters/query-of'
import { useDirectory } from './use-directory'

/** The tabs; a ranking's number is also its order. */
export const clinicTabs = [
  { type: 3, name: '全部机构' },
  { type: 4, name: '销量最高' },
  { type: 5, name: '人气最高' },
]
export const rankings: Record<number, 'sales' | 'followers'> = { 4: 'sales', 5: 'followers' }

const limit = 10

/** All clinics by a filter, and two rankings of those in the customer's own city. */
export const useClinicDirectory = () =>
  useDirectory(
    3,
    ({ tab, filter, place, page }) =>
      rankings[tab] ? rankingList({ sort: tab, page, limit, ...place }) : companyList({ nature: 0, ...queryOf(filter), ...place, is_area: 0, page, limit }),
    // A server that tells no last page ends the list with an empty one
    { limit: 1 },
  )
