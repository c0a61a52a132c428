import { getFocusList } from '@/api/user-centre'
import { msg } from '@/runtime/feedback'
import { useShrinkingList } from '../use-shrinking-list'
import { useFollowToggle } from './use-follow-toggle'
import { pageSize } from './kinds'

/** The accounts of one kind that the user follows. One leaves the list only when the server says that it is followed no more. */
export function useFollowed(type: number) {
  const { list, remove } = useShrinkingList((page) => getFocusList({ type, page }), {
    limit: pageSize,
    rowsOf: ({ data }) => data ?? [],
    keyOf: ({ id }) => String(id),
  })

  const { busy, toggle } = useFollowToggle(type)
  async function unfollow(index: number) {
    const account = list.rows[index]
    if (!account || (await toggle(account.id)) !== 0) return
    remove([account])
    msg('取消关注', 1000)
  }

  return { list, busy, unfollow }
}
