/*
 * Holds the entries of the encyclopaedia, a table for each world, and gives other records the
 * names of the projects they refer to by id.
 */
import projectSeeds from '../content/projects.json' with { type: 'json' }
import type { World } from '../world'
import { seeded } from './table'

/** An entry of the encyclopaedia. */
export interface Project {
  id: number
  name: string
  category_id: number
  desc: string
  data_info: string[]
  /** From 1 to 5, like the next two. */
  interest: number
  safety: number
  complex: number
  effects: { name: string }[]
  detail: {
    feature: string
    reference: string
    operation_record: {
      method: string
      anesthesia: string
      remedy: string
      recovery: string
      effectiveness: string
      treatment: string
      pain: number
    }
    virtue: string[]
    defect: string[]
    applicable: string[]
    taboo: string[]
    required: string
    nurse: { title: string; recovery: string; methods: string }[]
    faq: { problem: string; answer: string }[]
  }
}

/**
 * Seeds are used just as they stand; the return type makes the compiler check that the content
 * file still has the shape of a Project.
 */
export const projects = seeded(projectSeeds, (project): Project => project)

/** As the `projects` of a treatment, a doctor or a post. */
export const projectNames = (world: World, ids: readonly number[]): { id: number; name: string }[] =>
  ids.flatMap((id) => {
    // Ids without a project drop out, so the result may be shorter than `ids`. Order and repeats
    // stay.
    const project = projects(world).find(id)
    return project ? [{ id, name: project.name }] : []
  })
