import { commonApi, notifications } from '@/api/app-config'
import { hideTabDot, showTabDot } from '@/runtime/tab-bar'
import { useSession } from '@/store/session'

const messageTab = '/pages/notice/notice'

async function update() {
  const session = useSession()
  const { access_token } = session
  const { data: config } = await commonApi()
  // What was told of somebody who has left since is nobody's any more
  if (session.access_token !== access_token) return
  const messages = (config.code === 0 && config.data?.msg_count) || 0
  if (messages > 0) showTabDot(messageTab)
  if (!session.hasLogin) return

  const { data: reply } = await notifications()
  if (session.access_token !== access_token) return
  if (Number(reply.data?.total_unread) > 0) showTabDot(messageTab)
  else if (!(messages > 0)) hideTabDot(messageTab)
}

/** Marks the message tab while something there is unread. A request that fails leaves the mark as it was. */
export const updateMessageDot = () => update().catch(() => {})
