/*
 * Finds clinics and supplies the orders to sort them by. findClinics only filters and leaves the
 * clinics in the order of their table; a caller sorts the result with a comparison from
 * clinicOrders, made for a world and, if known, the phone's place.
 */
import type { World } from '../world'
import { areaName, kilometres, type Point } from './areas'
import { clinics, type Clinic } from './clinics'
import { visitsOf } from './clinic-rows'
import { casesOf } from './diaries'
import { finder } from './finder'
import { markersOf } from './marks'
import { projectsNamed } from './project-search'
import { goodsOnSale } from './treatments'

interface ClinicQuery {
  /** 0 for every city, and so on for the other numbers. */
  city_id?: number
  nature?: number
  /** Words of a clinic's name or address, or of something that it treats. */
  keyword?: string
  /** Leaves out those that are only listed. */
  joined?: boolean
}

/**
 * Takes the world and place first and returns the comparison, so that the result can go straight
 * into a sort.
 */
type Order = (world: World, near?: Point) => (one: Clinic, other: Clinic) => number

const followersOf = (world: World, { id }: Clinic) => markersOf(world, 'follow', 'clinic', id).length

/**
 * The larger number comes first, except for distance, where the nearer clinic does: 2 km against 5
 * km gives -3.
 */
export const clinicOrders = {
  visits: (world) => (one, other) => visitsOf(world, other.id) - visitsOf(world, one.id),
  cases: (world) => (one, other) => casesOf(world, 'company_id', other.id) - casesOf(world, 'company_id', one.id),
  followers: (world) => (one, other) => followersOf(world, other) - followersOf(world, one),
  score: () => (one, other) => other.scores - one.scores,
  /** The best first while nobody knows where the phone is. */
  distance: (_world, near) => (one, other) => (near ? kilometres(near, one) - kilometres(near, other) : other.scores - one.scores),
} satisfies Record<string, Order>

/**
 * All conditions must hold, but for the keyword either the clinic's own words or one of its
 * projects is enough.
 */
export function findClinics(world: World, { city_id = 0, nature = 0, keyword = '', joined = false }: ClinicQuery): Clinic[] {
  // Prepared once before the filter, so goods and projects are not gone through again for each
  // clinic.
  const sells = sellersOf(world)
  const fits = finder(keyword)
  const wanted = projectsNamed(world, keyword)
  return clinics(world).all.filter(
    (clinic) =>
      (!city_id || clinic.city_id === city_id) &&
      (!nature || clinic.nature === nature) &&
      (!joined || clinic.is_join) &&
      (fits(clinic.name, areaName(clinic.area_id), clinic.address) || wanted.some((id) => sells(clinic, id))),
  )
}

function sellersOf(world: World) {
  // The space keeps pairs apart: clinic 1 with project 23 and clinic 12 with project 3 would both
  // be "123" without it.
  const offers = new Set(goodsOnSale(world).map(({ company_id, project_id }) => `${company_id} ${project_id}`))
  return (clinic: Clinic, projectId: number) => offers.has(`${clinic.id} ${projectId}`)
}
