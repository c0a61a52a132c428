import { myinviteConfig, myinviteUserlist } from '@/api/app-config'
import { getsendJfData } from '@/api/task-centre'
import { useKept } from '@/runtime/memory'
import { onShow } from '@/runtime/page'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

/** Friends, by what they brought: 0 all of them, 1 what is credited, 2 what is on its way. */
export function useFriendList() {
  const type = useKept<0 | 1 | 2>('type', 0)
  // The server counts from 1
  const friendListData = usePagedList((page) => myinviteUserlist({ page, limit: 5, type: type.value + 1 }), {
    rowKey: ({ user_id }) => user_id,
    immediate: false,
  })
  const baseData = useRecord(myinviteConfig, { immediate: false })
  const rewards = useRecord(getsendJfData, { immediate: false })

  function changeNavs(index: 0 | 1 | 2) {
    if (index === type.value) return
    type.value = index
    void friendListData.restart()
  }

  // Whoever has just sent an invitation by another app looks who has come
  onShow(() => {
    void baseData.load()
    void rewards.load()
    void friendListData.reload()
  })

  return { type, friendListData, baseData, rewards, changeNavs }
}
