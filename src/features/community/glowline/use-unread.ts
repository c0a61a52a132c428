import { watch } from 'vue'
import { commonApi } from '@/api/app-config'
import { onShow, usePage } from '@/runtime/page'
import { heard } from '@/shared/changes/answer'
import { useSession } from '@/store/session'

/** Shows the number of unread messages on a title-bar button. A request that fails leaves the number as it was. */
export function useUnread(button: number) {
  const page = usePage()
  const session = useSession()

  async function refresh() {
    const user = session.userInfo.id
    const reply = await heard(commonApi())
    if (reply?.code !== 0 || user !== session.userInfo.id) return
    const unread = Math.min(Number(reply.data?.msg_count) || 0, 99)
    if (unread > 0) page.setBadge(button, String(unread))
    else page.removeBadge(button)
  }
  onShow(refresh)
  // Nobody reads how much is unread of whoever was here before
  watch(
    () => session.userInfo.id,
    () => {
      page.removeBadge(button)
      if (page.shown.value) void refresh()
    },
  )
}
