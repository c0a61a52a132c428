import { myinviteConfig, myinviteUserlist } from '@/api/app-config'
import { getsendJfData } from '@/api/task-centre'
import { useKept } from '@/runtime/memory'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

/** Friends, by what they brought: 0 all of them, 1 what is credited, 2 what is on its way. */
export function useFriendList() {
  const type = useKept<0 | 1 | 2>('type', 0)
  // The server counts from 1
  const friendListData = usePagedList((page) => myinviteUserlist({ page, limit: 5, type: type.value + 1 }), {
    rowKey: ({ user_id }) => user_id,
  })
  const baseData = useRecord(myinviteConfig)
  const rewards = useRecord(getsendJfData)

  function changeNavs(index: 0 | 1 | 2) {
    if (index === type.value) return
    type.value = index
    void friendListData.restart()
  }

  return { type, friendListData, baseData, rewards, changeNavs }
}
