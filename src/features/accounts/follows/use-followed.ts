import { getFocusList } from '@/api/user-centre'
import { msg } from '@/runtime/feedback'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useFollowToggle } from './use-follow-toggle'
import { pageSize } from './kinds'

/** The accounts of one kind that the user follows. One leaves the list only when the server says that it is followed no more. */
export function useFollowed(type: number) {
  const list = usePagedList((page) => getFocusList({ type, page }), { limit: pageSize })

  const { busy, toggle } = useFollowToggle(type)
  async function unfollow(index: number) {
    const account = list.rows[index]
    if (!account) return
    const isListed = () => list.rows.some(({ id }) => id === account.id)
    const followed = await toggle(account.id, 0, async () => {
      await list.reload()
      return isListed() ? undefined : 0
    })
    if (followed !== 0) return
    if (isListed()) list.remove([account])
    msg('取消关注', 1000)
  }

  return { list, busy, unfollow }
}
