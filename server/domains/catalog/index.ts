import { categories } from './categories'
import { clinicLists } from './clinic-lists'
import { nearby } from './nearby'
import { projectLists } from './project-lists'

/** How people find what is on offer: by category, by project, by clinic. */
export const catalog = [...categories, ...clinicLists, ...projectLists, nearby]
