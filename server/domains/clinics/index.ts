import { get, type Endpoint } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { groupBuys, groupGoodsRow, runsStill } from '../../records/group-buys'
import { joining } from './applications'
import { clinicInfo } from './info'

/** A clinic's own pages, and how one joins. */
export const clinicEndpoints: Endpoint[] = [
  get('/company/info', (call) => {
    const clinic = clinics(call.world).find(call.params.number('id'))
    if (!clinic) return refuse('该机构不存在')
    leaveFootprint(call.world, call.userId, footprintOf.hospital, clinic.id)
    return ok(clinicInfo(call, clinic))
  }),

  /** The clinic's own group buys, beside those of the platform. */
  get('/company/company_group', (call) => {
    const { world, params } = call
    const found = groupBuys(world).all.filter((groupBuy) => groupBuy.type === 'company' && groupBuy.company_id === params.number('id') && runsStill(world, groupBuy))
    const page = pageOf(found, params)
    return pagedInside({ ...page, rows: page.rows.map((groupBuy) => ({ ...groupGoodsRow(call, groupBuy), group_price: groupBuy.groupon_price })) })
  }),

  ...joining,
]
