import type { HttpReply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { answerOf, isAccepted } from '@/shared/answer'
import { oneAtATime } from '@/shared/use-once'

/** Sends a form and goes back once the server took it; otherwise the form stays as it is and the reason is told. */
export function useSaving(isSound: () => boolean, send: () => Promise<HttpReply<{ code?: number; status_code?: number; message?: string }>>, done = '') {
  const page = usePage()
  return oneAtATime(async () => {
    if (!isSound()) return
    const answer = await withLoading(() => answerOf(send()), '正在保存')
    if (!answer) return
    if (!isAccepted(answer)) return msg(answer.message || '保存失败，请重试')
    if (done) msg(done)
    page.back()
  })
}
