import { post } from '../../frame/endpoints'
import { pagedOnTop, pageOf, withRows } from '../../frame/reply'
import { kilometres, placeOf } from '../../records/areas'
import { clinics } from '../../records/clinics'
import { clinicOrders, findClinics } from '../../records/clinic-search'

/** As far as people go for a treatment, in kilometres. */
const reach = 30

/** The clinics around a place, the nearest first; without a place those of the customer's city. */
export const nearby = post('/v1/company/nearby', ({ world, params }) => {
  const place = placeOf(params)
  const found = place ? clinics(world).all.filter((clinic) => kilometres(place, clinic) <= reach) : findClinics(world, { city_id: params.number('city_id') })
  const page = pageOf(found.toSorted(clinicOrders.distance(world, place)), params)
  return pagedOnTop(
    withRows(page, ({ id, name, logo, address, scores, latitude, longitude }) => ({
      id,
      name,
      logo,
      address,
      star: scores,
      latitude,
      longitude,
      ...(place && { distance: Math.max(kilometres(place, { latitude, longitude }), 0.1).toFixed(1) }),
    })),
  )
})
