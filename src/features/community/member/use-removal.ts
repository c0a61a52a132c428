import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { confirm, msg } from '@/runtime/feedback'
import { isAccepted } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import type { PagedList } from '@/shared/loading/use-paged-list'

/**
 * Asks before something of one's own is deleted for good. Answers whether there is nothing more to decide: it is gone, or stays after all.
 * `read` asks for it alone: the server refuses what is gone, or has no record of it.
 */
export function useRemoval<Row extends { id: Id }>(
  list: PagedList<Row>,
  send: (data: { id: Id }) => Promise<HttpReply<Reply>>,
  read: (id: Id) => Promise<HttpReply<Reply>>,
) {
  const { run } = useChange({
    rule: 'asks',
    async isDone({ id }: Row) {
      const { data: reply } = await read(id)
      return !isAccepted(reply) || !reply.data
    },
    send: ({ id }) => send({ id }),
    refusal: () => '删除失败，请稍后再试',
    done(_, row) {
      list.remove([row])
      msg('删除成功')
    },
  })

  return async (row: Row): Promise<boolean> => {
    if (!(await confirm({ title: '提示', text: '是否删除', confirmText: '删除', cancelText: '取消' }))) return true
    await run(row)
    return !list.rows.includes(row)
  }
}
