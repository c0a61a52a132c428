import { isSameId } from '@/api/same-id'
import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'

/** A project by which somebody filters the questions of the community. */
export interface AddedProject {
  id: Id
  name: string
}

export function addedProjects(): AddedProject[] {
  const kept = getStorageSync('askProjectList')
  return Array.isArray(kept) ? kept : []
}

/** A phone that can't keep them forgets them with its next start. */
const keep = (projects: AddedProject[]) => void setStorage('askProjectList', projects).catch(() => {})

/** Each stands there once, in the order in which they were added. */
export function addProject(project: AddedProject) {
  const projects = addedProjects()
  if (!projects.some(({ id }) => isSameId(id, project.id))) keep([...projects, project])
}

export function removeProject(id: Id): AddedProject[] {
  const left = addedProjects().filter((project) => !isSameId(project.id, id))
  keep(left)
  return left
}
