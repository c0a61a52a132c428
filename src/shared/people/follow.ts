import { addOrCancelFocu } from '@/api/article'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'

/**
 * Follows an account, or ends it. Answers whether it is followed now; nothing when all stayed as it was, which the person has been told.
 * Without an answer it may have happened all the same: `look` asks, and says how it stands if that is new.
 */
export async function toggleFollow(id: Id, type: number, look?: () => Promise<0 | 1 | undefined>): Promise<0 | 1 | undefined> {
  try {
    const { data: reply } = await addOrCancelFocu({ id, type })
    if (reply.data === 0 || reply.data === 1) return reply.data
    msg(reply.message)
  } catch {
    const seen = await look?.()
    if (seen !== undefined) return seen
    msg('操作失败，请重试')
  }
  return undefined
}

/** A `look` for `toggleFollow`: `ask` gives the state as the server has it. */
export const lookAgain = (former: () => unknown, ask: () => Promise<unknown>) => async (): Promise<0 | 1 | undefined> => {
  const now = await ask().catch(() => undefined)
  if (now === undefined || !Number(now) === !Number(former())) return undefined
  return Number(now) ? 1 : 0
}
