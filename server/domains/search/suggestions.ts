/*
 * Answers `/associative_search/index` with up to five clinics, doctors, goods and projects for the
 * words typed so far. The city decides which clinics and doctors count and is passed on for the
 * goods, while projects are matched by name alone. Doctors, goods and projects are cut to id and
 * name; a clinic also gets its area, address, distance and the category from `fieldOf`.
 */
import type { Named } from '@/api/types/common'
import { get } from '../../frame/endpoints'
import { Params } from '../../frame/params'
import { ok } from '../../frame/reply'
import { areaName, distanceTexts } from '../../records/areas'
import { projectsIn, treatmentCategories } from '../../records/categories'
import { clinicOrders, findClinics } from '../../records/clinic-search'
import type { Clinic } from '../../records/clinics'
import { doctors } from '../../records/doctors'
import { finder } from '../../records/finder'
import { askedGoods } from '../../records/goods-search'
import { projects } from '../../records/projects'
import { soldOf, treatmentsOf } from '../../records/treatments'
import type { World } from '../../world'

/** The field in which a clinic sells the most. */
function fieldOf(world: World, { id }: Clinic): string {
  // Adds up what was sold in each category: treatments with 3 and 4 sold in one and 5 in another
  // give 7 and 5, and the first is named.
  const goods = treatmentsOf(world, id)
  const sold = treatmentCategories.map((category) => {
    const inside = projectsIn(category)
    return { name: category.name, count: goods.reduce((sum, treatment) => sum + (inside.includes(treatment.project_id) ? soldOf(treatment) : 0), 0) }
  })
  // The first count above 0 after sorting is the highest. A clinic that sold nothing finds none
  // and gets an empty text, instead of the name of whichever category happens to stand first.
  return sold.toSorted((one, other) => other.count - one.count).find(({ count }) => count)?.name ?? ''
}

const most = 5
const named = ({ id, name }: { id: number; name: string }): Named => ({ id, name })

/** What a person may mean who has typed so far. Nothing typed means nothing. */
export const suggestions = get('/associative_search/index', ({ world, params }) => {
  const keyword = params.text('keyword')
  // Returned before `finder` is built, with all four lists present, so a caller can read them as
  // usual.
  if (!keyword) return ok({ company: [], doctor: [], goods: [], project: [] })

  const fits = finder(keyword)
  // Taken without the keyword because a doctor may fit the words while the clinic does not.
  // Checking doctors against `clinics` would lose those.
  const local = findClinics(world, { city_id: params.number('city_id'), joined: true })
  const clinics = findClinics(world, { city_id: params.number('city_id'), keyword, joined: true })
  // Clinics with the words in their name come before those found by something else, and visits
  // decide between equals.
  return ok({
    company: clinics
      .toSorted((one, other) => Number(fits(other.name)) - Number(fits(one.name)) || clinicOrders.visits(world)(one, other))
      .slice(0, most)
      .map((clinic) => ({
        ...named(clinic),
        category_name: fieldOf(world, clinic),
        area_name: areaName(clinic.area_id),
        address: clinic.address,
        distance: distanceTexts(params, clinic).distance,
      })),
    doctor: doctors(world)
      .all.filter(({ name, good_project, company_id }) => fits(name, good_project) && local.some(({ id }) => id === company_id))
      .slice(0, most)
      .map(named),
    goods: askedGoods(world, new Params({ keyword: params.text('keyword'), city_id: params.number('city_id') }))
      .slice(0, most)
      .map(named),
    project: projects(world)
      .all.filter(({ name }) => fits(name))
      .slice(0, most)
      .map(named),
  })
})
