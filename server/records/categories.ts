import categorySeeds from '../content/categories.json' with { type: 'json' }
import { categoryIcon } from './pictures'

/** One of three levels. On the third level of treatments it names a project; several may name the same one. */
export interface Category {
  id: number
  name: string
  icon: string
  project_id?: number
  child: Category[]
}

interface Seed {
  id: number
  name: string
  project_id?: number
  child?: Seed[]
}

const complete = ({ child = [], ...seed }: Seed): Category => ({ ...seed, icon: categoryIcon(seed.id), child: child.map(complete) })

const all = categorySeeds.map(complete)

/** The branch whose second level holds the kinds of shops, and its third their services. */
const shopBranch = 20

export const treatmentCategories = all.filter(({ id }) => id !== shopBranch)
export const shopCategories = all.find(({ id }) => id === shopBranch)?.child ?? []
export const allCategories = all

export function findCategory(id: number, among = all): Category | undefined {
  for (const category of among) {
    const found = category.id === id ? category : findCategory(id, category.child)
    if (found) return found
  }
  return undefined
}

/** The projects of a category and of everything below it. */
export const projectsIn = ({ project_id, child }: Category): number[] =>
  Array.from(new Set([...(project_id ? [project_id] : []), ...child.flatMap(projectsIn)]))
