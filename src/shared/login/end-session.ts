import { logout } from '@/api/login'
import type { HttpReply, Reply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'
import { answerOf } from '@/shared/changes/answer'
import { whileLeaving } from './guard'

/**
 * Logs out at the server and then here; `leave` shows where the person lands.
 * When the server does not agree the session goes on. Answers whether it ended.
 */
export const endSession = (leave: () => void): Promise<boolean> =>
  whileLeaving(async () => {
    const answer = await withLoading(() => answerOf(logout().catch(unlessLost)), '')
    if (!answer) return false
    if (answer.code !== 0 && answer.code !== 401) {
      msg(answer.message || '退出失败，请重试')
      return false
    }
    useSession().logout()
    await wait(200)
    leave()
    return true
  })

/** A session that the server does not know any more has ended as well, whichever way it says so. */
function unlessLost(reply: HttpReply<Reply | undefined>): HttpReply<Reply> {
  const { data } = reply
  if (data?.code !== 401) throw reply
  return { ...reply, data }
}
