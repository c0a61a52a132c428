import { kilometres, type Point } from '../../records/areas'
import { allCategories, projectsIn, type Category } from '../../records/categories'
import { clinics, visitsOf, type Clinic } from '../../records/clinics'
import { diaries } from '../../records/diaries'
import { markersOf } from '../../records/marks'
import { projects } from '../../records/projects'
import { goodsOnSale } from '../../records/treatments'
import type { World } from '../../world'

interface ClinicQuery {
  /** 0 for every city, and so on for the other numbers. */
  city_id?: number
  nature?: number
  /** Part of a clinic's name or of something that it treats. */
  keyword?: string
}

type Order = (world: World, near?: Point) => (one: Clinic, other: Clinic) => number

const casesOf = (world: World, { id }: Clinic) => diaries(world).all.filter(({ company_id }) => company_id === id).length
const followersOf = (world: World, { id }: Clinic) => markersOf(world, 'follow', 'clinic', id).length

export const clinicOrders = {
  visits: (world) => (one, other) => visitsOf(world, other.id) - visitsOf(world, one.id),
  cases: (world) => (one, other) => casesOf(world, other) - casesOf(world, one),
  followers: (world) => (one, other) => followersOf(world, other) - followersOf(world, one),
  score: () => (one, other) => other.scores - one.scores,
  /** The best first while nobody knows where the phone is. */
  distance: (_world, near) => (one, other) => (near ? kilometres(near, one) - kilometres(near, other) : other.scores - one.scores),
} satisfies Record<string, Order>

export function findClinics(world: World, { city_id = 0, nature = 0, keyword = '' }: ClinicQuery): Clinic[] {
  const sells = sellersOf(world)
  const wanted = keyword ? projectsNamed(world, keyword) : []
  return clinics(world).all.filter(
    (clinic) =>
      (!city_id || clinic.city_id === city_id) &&
      (!nature || clinic.nature === nature) &&
      (!keyword || clinic.name.includes(keyword) || wanted.some((id) => sells(clinic, id))),
  )
}

function sellersOf(world: World) {
  const offers = new Set(goodsOnSale(world).map(({ company_id, project_id }) => `${company_id} ${project_id}`))
  return (clinic: Clinic, projectId: number) => offers.has(`${clinic.id} ${projectId}`)
}

/** The projects that a word means: by their own names, or by a category that they stand in. */
function projectsNamed(world: World, word: string): number[] {
  const within = (category: Category): number[] => (category.name.includes(word) ? projectsIn(category) : category.child.flatMap(within))
  const named = projects(world).all.filter(({ name }) => name.includes(word))
  return [...named.map(({ id }) => id), ...allCategories.flatMap(within)]
}
