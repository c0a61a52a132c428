import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { confirm, msg } from '@/runtime/feedback'
import { answerOf, isAccepted } from '@/shared/changes/answer'
import type { PagedList } from '@/shared/loading/use-paged-list'
import { oneAtATime } from '@/shared/changes/use-once'

/** Asks before something of one's own is deleted for good. Answers whether there is nothing more to decide: it is gone, or stays after all. */
export const useRemoval = <Row extends { id: Id }>(list: PagedList<Row>, send: (data: { id: Id }) => Promise<HttpReply<Reply>>) =>
  oneAtATime(async (row: Row) => {
    if (!(await confirm({ title: '提示', text: '是否删除', confirmText: '删除', cancelText: '取消' }))) return true
    const reply = await answerOf(send({ id: row.id }))
    // It may be gone all the same
    if (!reply) void list.reload()
    else if (!isAccepted(reply)) msg(reply.message || '删除失败，请稍后再试')
    else {
      list.remove([row])
      msg('删除成功')
      return true
    }
    return false
  })
