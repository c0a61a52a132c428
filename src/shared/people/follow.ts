import { addOrCancelFocu } from '@/api/article'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { tellMark } from '../changes/marks'

/**
 * Follows an account (1), or ends it (0). Answers whether it is followed now; nothing when all stayed as it was, which the person has been told.
 * Without an answer it may have happened all the same: `look` asks, and says how it stands if that is new.
 */
export async function toggleFollow(id: Id, type: number, wanted: 0 | 1, look?: () => Promise<0 | 1 | undefined>): Promise<0 | 1 | undefined> {
  const now = await send(id, type, wanted, look)
  if (now !== undefined) tellMark({ of: 'author', type, id, followed: now })
  return now
}

async function send(...[id, type, wanted, look]: Parameters<typeof toggleFollow>): Promise<0 | 1 | undefined> {
  const turn = async () => (await addOrCancelFocu({ id, type })).data
  try {
    let reply = await turn()
    // It stood otherwise than the button said, for example after a tap in another window
    if (reply.data === 1 - wanted) reply = await turn()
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
