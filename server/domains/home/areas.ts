/*
 * Serves the provinces and names the city near a "longitude,latitude" text, in that order; a
 * missing, zero or non-numeric part gives null.
 */
import { get, post } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { cityNear, provinces } from '../../records/areas'

export const areas = [
  get('/china_area/get_city_list', () => ok(provinces)),

  post('/china_area/get_regeo', ({ params }) => {
    const [longitude, latitude] = params.text('location').split(',').map(Number)
    return ok((longitude && latitude && cityNear({ longitude, latitude })) || null)
  }),
]
