import { commonApi, notifications } from '@/api/app-config'
import { onShow } from '@/runtime/page'
import { hideTabDot, showTabDot } from '@/runtime/tab-bar'
import { useSession } from '@/store/session'

const messageTab = '/pages/notice/notice'

/** Marks the message tab while something there is unread. A request that fails leaves the mark as it was. */
export function useMessageDot() {
  const session = useSession()

  async function update() {
    const { data: config } = await commonApi()
    const messages = (config.code === 0 && config.data?.msg_count) || 0
    if (messages > 0) showTabDot(messageTab)
    if (!session.hasLogin) return

    const { data: reply } = await notifications()
    if (Number(reply.data?.total_unread) > 0) showTabDot(messageTab)
    else if (!(messages > 0)) hideTabDot(messageTab)
  }

  onShow(() => update().catch(() => {}))
}
