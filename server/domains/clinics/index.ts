/*
 * Answers with a clinic's page by its id, and adds the endpoints for joining to the same list.
 */
import { get } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { joining } from './applications'
import { clinicInfo } from './info'

/** A clinic's own pages, and how one joins. */
export const clinicEndpoints = [
  get('/company/info', (call) => {
    const clinic = clinics(call.world).find(call.params.number('id'))
    if (!clinic) return refuse('该机构不存在')
    // Comes after the refusal, so an id without a clinic leaves no footprint.
    leaveFootprint(call.world, call.userId, footprintOf.hospital, clinic.id)
    return ok(clinicInfo(call, clinic))
  }),

  ...joining,
]
