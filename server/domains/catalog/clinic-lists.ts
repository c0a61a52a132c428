import type { HospitalEntry } from '@/api/types/hospital'
import { get, post } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { ok, pagedWithMeta, pageOf, withRows } from '../../frame/reply'
import { kilometres, placeOf } from '../../records/areas'
import { clinics, type Clinic } from '../../records/clinics'
import { clinicCard, clinicRow, foundClinic, visitsOf } from '../../records/clinic-rows'
import { couponLabel, couponsFor } from '../../records/coupons'
import { clinicOffers } from '../../records/offers'
import { only } from '../../records/only'
import { projectNames } from '../../records/projects'
import type { Reader } from '../../records/reader'
import { goodsOnSale } from '../../records/treatments'
import type { World } from '../../world'
import { clinicOrders, findClinics } from '../../records/clinic-search'

const recommendedCount = 3

/** By the `sort` that the app sends; others keep the order of the records. */
const listOrders = [undefined, clinicOrders.visits, clinicOrders.cases, clinicOrders.score]
const rankings: Record<number, (typeof listOrders)[number]> = { 4: clinicOrders.visits, 5: clinicOrders.followers }

function askedClinics(world: World, params: Params<'keyword' | 'nature' | 'sort'>): Clinic[] {
  const found = findClinics(world, { city_id: params.number('city_id'), nature: params.number('nature'), keyword: params.text('keyword') })
  const order = listOrders[params.number('sort')]
  return order ? found.toSorted(order(world)) : found
}

/** What a clinic offers besides its goods: who recommends it says why. */
function appeal(world: World, { id }: Clinic) {
  const goods = goodsOnSale(world).filter(({ company_id }) => company_id === id)
  const [coupon] = couponsFor(goods.flatMap((treatment) => clinicOffers(world, treatment.id)))
  return {
    activity_offers: coupon ? couponLabel(coupon) : '',
    project_names: projectNames(world, Array.from(new Set(goods.map(({ project_id }) => project_id)))).map(({ name }) => name),
  }
}

/** These lists tell the bare number of kilometres, and nothing while they don't know where the phone is. */
function directoryRow(reader: Reader, clinic: Clinic): HospitalEntry {
  const place = placeOf(reader.params)
  const more = only(clinicRow(reader, clinic), 'detail', 'doctors_count', 'address', 'goodTwo.id', 'goodTwo.name', 'goodTwo.sale_price')
  return { ...clinicCard(reader, clinic), ...more, distance: place ? kilometres(place, clinic).toFixed(1) : '' }
}

/** A clinic sells about this part of its visits in a month. */
const monthlyPart = 0.08

export const clinicLists = [
  /** The first page brings the ids of all that were found. Sent back, they keep the later pages in step with it. */
  post('/company/list', (call) => {
    const { world, params } = call
    const known = params.number('page', 1) > 1 ? params.list('glArr') : []
    const found = known.length ? known.flatMap((id) => clinics(world).find(Number(id)) ?? []) : askedClinics(world, params)
    const page = pageOf(found, params)
    const beside = page.current_page === 1 ? { glArr: found.map(({ id }) => id) } : {}
    return pagedWithMeta(
      withRows(page, (clinic) => directoryRow(call, clinic)),
      beside,
    )
  }),

  /** Others than the clinic that is looked at, in the customer's city. */
  get('/company/recommend', (call) => {
    const { world, params } = call
    const others = findClinics(world, { city_id: params.number('city_id') }).filter(({ id, is_join }) => is_join && id !== params.number('id'))
    const nearest = others.toSorted(clinicOrders.distance(world, placeOf(params))).slice(0, recommendedCount)
    // Lists of clinics, and those that search found, show them among their own
    const rowOf = (clinic: Clinic) => ({ ...clinicCard(call, clinic), ...foundClinic(call, clinic), ...only(clinicRow(call, clinic), 'area_name', 'distance') })
    return ok(nearest.map((clinic) => ({ ...rowOf(clinic), ...appeal(world, clinic) })))
  }),

  /** Here `show_case_num` counts what was sold in a month. */
  post('/company/ranking', (call) => {
    const { world, params } = call
    const order = rankings[params.number('sort')] ?? clinicOrders.visits
    const page = pageOf(findClinics(world, { city_id: params.number('city_id') }).toSorted(order(world)), params)
    return pagedWithMeta(withRows(page, (clinic) => ({ ...directoryRow(call, clinic), show_case_num: Math.round(visitsOf(world, clinic.id) * monthlyPart) })))
  }),
]
