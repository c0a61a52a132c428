/*
 * Answers for a shop's technicians: a paged list, one technician's page, and the works shown in
 * the gallery. List and page share one row, which leaves the works out because the gallery hands
 * them over page by page. The page adds the shop's details and whether this user follows the
 * technician.
 */
import type { Technician as TechnicianRecord } from '@/api/types/shop'
import { get } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, rowsWithMeta, withRows } from '../../frame/reply'
import { isMarked } from '../../records/marks'
import { fullAddress, shops, technicians, techniciansOf, type Technician } from '../../records/shops'
import { without } from '../../records/table'

const rowOf = (technician: Technician): TechnicianRecord => ({ ...without(technician, 'works', 'store_id'), store: { id: technician.store_id } })

export const technicianEndpoints = [
  get('/life_beauty/technician_list', ({ world, params }) => {
    const page = pageOf(techniciansOf(world, params.number('store_id')), params)
    return pagedInside(withRows(page, rowOf))
  }),

  get('/life_beauty/technician_info', ({ world, userId, params }) => {
    const technician = technicians(world).find(params.number('id'))
    // A missing technician looks up shop 0, so one refusal covers both a missing technician and a
    // missing shop.
    const shop = shops(world).find(technician?.store_id ?? 0)
    if (!technician || !shop) return refuse('该技师不存在')
    // The fuller store comes after the row's fields and replaces the row's store, which has only
    // an id.
    return ok({
      ...rowOf(technician),
      foucs: Number(isMarked(world, 'follow', userId, 'technician', technician.id)),
      store: { id: shop.id, name: shop.name, logo: shop.logo, star: shop.star, address: fullAddress(shop) },
    })
  }),

  get('/life_beauty/technician_gallery', ({ world, params }) => {
    // An unknown id gives an empty page, not a refusal.
    const works = technicians(world).find(params.number('id'))?.works ?? []
    return ok(rowsWithMeta(pageOf(works, params)))
  }),
]
