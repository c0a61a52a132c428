/*
 * Turns search words into sorted lists of clinics, doctors, articles, projects and accounts. Each
 * function returns whole records; paging and writing rows are left to the caller. Clinics and
 * doctors take city, nature and sort from the request's params, while the other three get only the
 * keyword and build one matcher from it with `finder`.
 */
import type { Params } from '../../frame/params'
import { allAccounts, redeemer, type Account } from '../../records/accounts'
import { publicArticles } from '../../records/articles'
import { clinicOrders, findClinics } from '../../records/clinic-search'
import type { Clinic } from '../../records/clinics'
import { findDoctors } from '../../records/doctor-search'
import type { Doctor } from '../../records/doctors'
import { finder } from '../../records/finder'
import { projectsNamed } from '../../records/project-search'
import { projectNames, projects, type Project } from '../../records/projects'
import type { World } from '../../world'

export function foundClinics(world: World, params: Params<'keyword' | 'nature' | 'sort'>): Clinic[] {
  const found = findClinics(world, { city_id: params.number('city_id'), nature: params.number('nature'), keyword: params.text('keyword'), joined: true })
  // `sort` is a place in this list: 1 is visits, 2 is cases, 3 is score. 0 meets the `undefined`
  // slot and 4 runs past the end, so both fall back to visits.
  const order = [undefined, clinicOrders.visits, clinicOrders.cases, clinicOrders.score][params.number('sort')] ?? clinicOrders.visits
  return found.toSorted(order(world))
}

export const foundDoctors = (world: World, params: Params<'keyword' | 'nature' | 'sort'>): Doctor[] =>
  findDoctors(world, { city_id: params.number('city_id'), nature: params.number('nature'), keyword: params.text('keyword') }, params.number('sort'))

/** The newest first; what has the words in its title goes before what only mentions them. */
export function foundArticles(world: World, keyword: string) {
  // Used twice: on all texts to let an article in, then on the title alone to rank it. If only
  // `other` has the words in its title, 1 - 0 is positive and puts it first; equal ones go by
  // `created_at`.
  const fits = finder(keyword)
  return publicArticles(world)
    .filter(({ title, description, tags, project_id }) => fits(title, description, ...tags, ...projectNames(world, [project_id]).map(({ name }) => name)))
    .toSorted((one, other) => Number(fits(other.title)) - Number(fits(one.title)) || other.created_at - one.created_at)
}

export function foundProjects(world: World, keyword: string): Project[] {
  const fits = finder(keyword)
  // A project gets in by its id in this set or by its own name or description. One that fits both
  // ways still appears once, because the filter walks the projects themselves.
  const wanted = new Set(projectsNamed(world, keyword))
  return projects(world)
    .all.filter(({ id, name, desc }) => wanted.has(id) || fits(name, desc))
    .toSorted((one, other) => Number(fits(other.name)) - Number(fits(one.name)))
}

/** Only members can be found: not who works at a counter, and not who is about to leave. */
export const foundUsers = (world: World, keyword: string): Account[] => {
  const fits = finder(keyword)
  return allAccounts(world).filter(({ type, leaving, name, info }) => type !== redeemer && !leaving && fits(name, info.desc))
}
