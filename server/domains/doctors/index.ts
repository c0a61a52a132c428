import { post, type Endpoint } from '../../frame/endpoints'
import { pagedWithMeta, pageOf } from '../../frame/reply'
import { doctorRow, doctors } from '../../records/doctors'

export const doctorEndpoints: Endpoint[] = [
  /** Those of one clinic, or all. */
  post('/doctor/list', (call) => {
    const { world, params } = call
    const clinic = params.number('company_id')
    const page = pageOf(doctors(world).all.filter(({ company_id }) => !clinic || company_id === clinic), params)
    return pagedWithMeta({ ...page, rows: page.rows.map((doctor) => doctorRow(call, doctor)) })
  }),
]
