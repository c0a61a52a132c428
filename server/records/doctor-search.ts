import type { World } from '../world'
import { findClinics } from './clinic-search'
import { casesOf } from './diaries'
import { doctors, type Doctor } from './doctors'
import { visitsTo } from './doctor-rows'
import { finder } from './finder'
import { projectsNamed } from './project-search'

interface DoctorQuery {
  /** 0 for every city and every kind of clinic. */
  city_id?: number
  nature?: number
  /** Words of a doctor's name, of what they do, or of where they work. */
  keyword?: string
}

/** By the `sort` that the app sends. */
const orders: ((world: World) => (one: Doctor, other: Doctor) => number)[] = [
  () => (one, other) => other.star - one.star,
  (world) => (one, other) => visitsTo(world, other) - visitsTo(world, one),
  (world) => (one, other) => casesOf(world, 'doctor_id', other.id) - casesOf(world, 'doctor_id', one.id),
  () => (one, other) => other.star - one.star,
]

export function findDoctors(world: World, { city_id = 0, nature = 0, keyword = '' }: DoctorQuery, sort = 0): Doctor[] {
  const fits = finder(keyword)
  const wanted = projectsNamed(world, keyword)
  const clinics = new Map(findClinics(world, { city_id, nature }).map((clinic) => [clinic.id, clinic]))
  return doctors(world)
    .all.filter(({ name, good_project, project_ids, company_id }) => {
      const clinic = clinics.get(company_id)
      return clinic && (fits(name, good_project, clinic.name) || project_ids.some((id) => wanted.includes(id)))
    })
    .toSorted((orders[sort] ?? orders[0]!)(world))
}
