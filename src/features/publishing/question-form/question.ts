import type { Id } from '@/api/types/common'

/** A project of the category tree, as a question is linked to it. */
export interface LinkedProject {
  id: Id
  name: string
}
