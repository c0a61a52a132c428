import type { Id } from '@/api/types/common'
import { handOver } from '@/shared/hand-over/hand-over'

/** A project of the category tree, as a question is linked to it. */
export interface LinkedProject {
  id: Id
  name: string
}

export const linkedProject = handOver<LinkedProject>()
