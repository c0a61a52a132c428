import type { World } from '../world'
import { allCategories, projectsIn, type Category } from './categories'
import { finder } from './finder'
import { projects } from './projects'

/** The projects that words mean: by their own names, or by a category that they stand in. No words mean none. */
export function projectsNamed(world: World, words: string): number[] {
  if (!words) return []
  const fits = finder(words)
  const within = (category: Category): number[] => (fits(category.name) ? projectsIn(category) : category.child.flatMap(within))
  const named = projects(world).all.filter(({ name }) => fits(name))
  return [...named.map(({ id }) => id), ...allCategories.flatMap(within)]
}
