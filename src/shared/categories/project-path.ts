import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'

/** The way through the three levels of the category tree. The page that opens a project leaves it for the next one. */
export interface ProjectPath {
  one?: { id: number; name: string }
  two?: { id: Id; index: number; name: string }
  three?: { id: Id; index: number; name: string; project_id: Id }
}

const key = 'projectData'

export const readProjectPath = (): ProjectPath => getStorageSync(key) || {}

export const storeProjectPath = (path: ProjectPath) => void setStorage(key, path).catch((reason: unknown) => console.warn('The path was not stored', reason))
