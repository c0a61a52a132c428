import { ref } from 'vue'
import { commonApi } from '@/api/app-config'
import { socketBase } from '@/api/environment'
import type { Conversation } from '@/api/types/message'
import { delNoticeData, getNoticeListData } from '@/api/user-centre'
import { msg } from '@/runtime/feedback'
import { onShow } from '@/runtime/page'
import { heard, isAccepted } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useChat } from '@/store/chat'
import { useSession } from '@/store/session'
import { useChatSocket } from '../socket/use-chat-socket'

/** The chats of this user, which the socket keeps up to date, and how many of their messages are unread. */
export function useConversations() {
  const chat = useChat()
  const session = useSession()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  /** Unknown before the first answer. */
  const badgeText = ref<number>()

  useChatSocket({
    SocketUrl: () => socketBase && `${socketBase}?access_token=${session.access_token}&type=99`,
    // What happened before it was open
    onOpen: async () => {
      refresh()
      return true
    },
    onFrame: (key) => key === 'CHAT' && countUnread(),
  })
  onShow(() => {
    chat.clearReceiveChatPrivate()
    refresh()
  })

  function refresh() {
    void load()
    void countUnread()
  }

  let latest = 0
  async function load(): Promise<void> {
    const mine = ++latest
    const before = chat.noticeListData
    const reply = await heard(getNoticeListData())
    if (mine !== latest) return
    if (!reply || !isAccepted(reply)) {
      if (state.value === 'loading') state.value = 'failed'
      return
    }
    // A message that came meanwhile is newer than this answer
    if (chat.noticeListData !== before) return load()
    chat.resetNoticeList({ type: 0, list: reply.data?.data ?? [] })
    state.value = 'ready'
  }

  async function countUnread() {
    const reply = await heard(commonApi())
    if (reply?.code === 0) badgeText.value = Math.min(Math.max(Number(reply.data?.msg_count ?? 0), 0), 99)
  }

  const { run: remove } = useChange({
    rule: 'asks',
    mask: '',
    send: ({ id }: Conversation) => delNoticeData({ id, index: chat.noticeListData.findIndex((conversation) => conversation.id === id) }),
    async isDone({ id }) {
      const { data: reply } = await getNoticeListData()
      return isAccepted(reply) && !reply.data?.data?.some((conversation) => conversation.id === id)
    },
    done(_outcome, { id }) {
      chat.resetNoticeList({ type: 0, list: chat.noticeListData.filter((conversation) => conversation.id !== id) })
      msg('删除成功')
      refresh()
    },
  })

  return { state, badgeText, load, refresh, remove }
}
