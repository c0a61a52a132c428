import { addOrCancelFocu } from '@/api/article'
import { getFocusList } from '@/api/user-centre'
import { msg } from '@/runtime/feedback'
import { useOnce } from '@/shared/use-once'
import { retryAfterLogin } from '../retry-after-login'
import { useShrinkingList } from '../shrinking-list'
import { pageSize } from './kinds'

/** The accounts of one kind that the user follows. One leaves the list only when the server says that it is followed no more. */
export function useFollowed(type: number) {
  const { list, remove } = useShrinkingList((page) => getFocusList({ type, page }), {
    limit: pageSize,
    rowsOf: ({ data }) => data ?? [],
    keyOf: ({ id }) => String(id),
  })
  retryAfterLogin(list)

  const { busy, run: unfollow } = useOnce(async (index: number) => {
    const account = list.rows[index]
    if (!account) return
    try {
      const { data: reply } = await addOrCancelFocu({ type, id: account.id })
      if (reply.data === 0) {
        remove([account])
        msg('取消关注', 1000)
      } else if (reply.data !== 1) {
        msg(reply.message)
      }
    } catch {
      msg('操作失败，请重试')
    }
  })

  return { list, busy, unfollow }
}
