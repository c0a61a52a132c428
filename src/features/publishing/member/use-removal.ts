import type { CallData, HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { confirm, msg } from '@/runtime/feedback'
import { answerOf, isAccepted } from '@/shared/answer'
import type { PagedList } from '@/shared/use-paged-list'
import { oneAtATime } from '@/shared/use-once'

/** Asks before something of one's own is deleted for good. Answers whether it is gone. */
export const useRemoval = <Row extends { id: Id }>(list: PagedList<Row>, send: (data: CallData) => Promise<HttpReply<Reply>>) =>
  oneAtATime(async (row: Row) => {
    if (!(await confirm({ title: '提示', text: '是否删除', confirmText: '删除', cancelText: '取消' }))) return
    const reply = await answerOf(send({ id: row.id }))
    // It may be gone all the same
    if (!reply) return list.reload()
    if (!isAccepted(reply)) return msg(reply.message || '删除失败，请稍后再试')
    list.remove([row])
    msg('删除成功')
  })
