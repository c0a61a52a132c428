import { reactive } from 'vue'
import type { Id } from '@/api/types/common'
import { toggleFollow } from '@/shared/people/follow'

/** Follows accounts of one kind, or ends it: several at once, but each only once at a time. */
export function useFollowToggle(type: number) {
  const busy = reactive(new Set<Id>())

  /** Answers like `toggleFollow`. */
  async function toggle(id: Id, wanted: 0 | 1, look: () => Promise<0 | 1 | undefined>): Promise<0 | 1 | undefined> {
    if (busy.has(id)) return undefined
    busy.add(id)
    try {
      return await toggleFollow(id, type, wanted, look)
    } finally {
      busy.delete(id)
    }
  }

  return { busy, toggle }
}
