import { commonApi } from '@/api/app-config'
import { onShow, usePage } from '@/runtime/page'
import { heard } from '@/shared/changes/answer'

/** Shows the number of unread messages on a title-bar button. A request that fails leaves the number as it was. */
export function useUnread(button: number) {
  const page = usePage()
  onShow(async () => {
    const reply = await heard(commonApi())
    if (reply?.code !== 0) return
    const unread = Math.min(Number(reply.data?.msg_count) || 0, 99)
    if (unread > 0) page.setBadge(button, String(unread))
    else page.removeBadge(button)
  })
}
