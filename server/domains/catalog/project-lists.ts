/*
 * Serves the goods, the clinics and the doctors of one project as three paged lists. Each request
 * first gathers the matching goods through `goodsOfProject`; the clinics and doctors are then
 * derived from those goods, so the tabs agree on project and city. Sorting comes before `pageOf`,
 * since a page cut from an unsorted list would hold the wrong rows.
 */
import { get, type Call } from '../../frame/endpoints'
import { pagedOnTop, pagedWithMeta, pageOf, withRows } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { foundClinic } from '../../records/clinic-rows'
import { couponsFor } from '../../records/coupons'
import { doctors } from '../../records/doctors'
import { doctorCard } from '../../records/doctor-rows'
import { clinicOffers } from '../../records/offers'
import { only } from '../../records/only'
import { goodsOnSale, goodsRow, soldOf, type Treatment } from '../../records/treatments'
import { clinicOrders, findClinics } from '../../records/clinic-search'

/** What is on sale of one project in the customer's city, the most popular first. */
function goodsOfProject({ world, params }: Call<'project_id'>): Treatment[] {
  // A city of 0 lets goods from every city through. With a city set, goods whose clinic isn't
  // found drop out, as `undefined` equals no number.
  const city = params.number('city_id')
  return goodsOnSale(world)
    .filter(({ project_id, company_id }) => project_id === params.number('project_id') && (!city || clinics(world).find(company_id)?.city_id === city))
    .toSorted((one, other) => soldOf(other) - soldOf(one))
}

/** The three tabs under a project. */
export const projectLists = [
  get('/get_category_goods_list', (call) => {
    const page = pageOf(goodsOfProject(call), call.params)
    return pagedWithMeta(
      withRows(page, (treatment) => ({
        ...only(goodsRow(call, treatment), 'id', 'name', 'image_url', 'gallery', 'sale_price', 'sale_num'),
        couponInfo: { data: couponsFor(clinicOffers(call.world, treatment.id)).map(({ name }) => ({ name })) },
      })),
    )
  }),

  get('/get_category_company_list', (call) => {
    const { world, params } = call
    // Gathered once and used twice: to choose the clinics, and to fill each row. The goods inside
    // a row aren't paged and keep their order by sales.
    const goods = goodsOfProject(call)
    const sellers = findClinics(world, { city_id: params.number('city_id') }).filter(({ id }) => goods.some(({ company_id }) => company_id === id))
    const page = pageOf(sellers.toSorted(clinicOrders.visits(world)), params)
    return pagedOnTop(
      withRows(page, (clinic) => ({
        ...foundClinic(call, clinic),
        goods: goods.filter(({ company_id }) => company_id === clinic.id).map((treatment) => only(goodsRow(call, treatment), 'id', 'name', 'sale_price')),
      })),
    )
  }),

  get('/get_category_doctor_list', (call) => {
    const { world, params } = call
    // A doctor may stand in several goods; the set makes sure that this adds no second row.
    const ids = new Set(goodsOfProject(call).flatMap(({ doctor_ids }) => doctor_ids))
    const page = pageOf(
      doctors(world)
        .all.filter(({ id }) => ids.has(id))
        .toSorted((one, other) => other.star - one.star),
      params,
    )
    return pagedWithMeta(withRows(page, (doctor) => doctorCard(call, doctor)))
  }),
]
