import { reactive } from 'vue'
import { addOrCancelFocu } from '@/api/article'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'

/** Follows accounts of one kind, or ends it: several at once, but each only once at a time. */
export function useFollowToggle(type: number) {
  const busy = reactive(new Set<Id>())

  /** Answers whether the account is followed now; nothing when all stayed as it was, which the person has been told. */
  async function toggle(id: Id): Promise<0 | 1 | undefined> {
    if (busy.has(id)) return undefined
    busy.add(id)
    try {
      const { data: reply } = await addOrCancelFocu({ type, id })
      if (reply.data === 0 || reply.data === 1) return reply.data
      msg(reply.message)
    } catch {
      msg('操作失败，请重试')
    } finally {
      busy.delete(id)
    }
    return undefined
  }

  return { busy, toggle }
}
