import { onScopeDispose, reactive } from 'vue'
import { setRead } from '@/api/chat'
import { socketBase } from '@/api/environment'
import type { Id } from '@/api/types/common'
import type { ChatMessage } from '@/api/types/message'
import { hideKeyboard } from '@/phone/keyboard'
import { onHide, onShow, onUnload, usePage } from '@/runtime/page'
import { useChat } from '@/store/chat'
import { useSession } from '@/store/session'
import { useChatSocket } from '../socket/use-chat-socket'
import { messagesOf } from './kept'
import { useHistory } from './use-history'

/** When no receipt has come by then, the connection only seems to be open. */
const patience = 10_000
const minute = 60_000

const own = {
  reply_type: { description: '用户消息', key: 'CLIENT', value: 1 },
  is_read: { key: 'UNREAD', value: 0, description: '用户未读' },
}
const kinds = {
  text: { key: 'MSG', value: 1, description: '消息' },
  picture: { key: 'IMAGE', value: 3, description: '图片' },
}

/** The messages of one chat: its history, what comes in, and what is sent. That waits until the server has taken it. */
export function useConversation(id: Id) {
  const chat = useChat()
  const session = useSession()
  const page = usePage()

  /** Not the store's own list: another chat may be opened over this one. */
  const messages = messagesOf(id)
  const { state, loadLatest, hasMissed, loadHistory } = useHistory(id, messages)

  /** Counts the connections on which nothing is missing: only there a message is sent, so that it arrives once and in its place. */
  let connection = 0
  let isReady = false

  const socket = useChatSocket({
    SocketUrl: () => socketBase && `${socketBase}?access_token=${session.access_token}&chat_id=${id}`,
    onOpen: meet,
    onClose: () => (isReady = false),
    farewell: { type: 99 },
  })

  function takeOver() {
    chat.setPrivateUserInfo({ type: 3, chat_id: id })
    chat.showMessages(messages)
  }
  takeOver()
  onShow(() => {
    takeOver()
    void setRead({ msg_id: id }).catch(() => {})
  })
  onHide(hideKeyboard)
  onUnload(hideKeyboard)

  // A line can die without a word: then nothing comes, and nothing says so
  const watch = setInterval(async () => {
    if (!page.shown.value || !(await hasMissed())) return
    void setRead({ msg_id: id }).catch(() => {})
    socket.wssInit()
  }, minute)
  onScopeDispose(() => clearInterval(watch))

  async function meet(): Promise<boolean> {
    const isComplete = await loadLatest()
    if (!isComplete) return false
    connection++
    isReady = true
    messages.filter(({ is_send }) => is_send === 2).forEach(handOver)
    return true
  }

  function handOver(message: ChatMessage) {
    const { msg_info: msg, msg_id, type, updated_at } = message
    if (!socket.send({ msg, msg_id, type: type.value, ...(updated_at !== undefined && { updated_at }), source_type: 2 })) return socket.wssInit()
    const mine = connection
    setTimeout(() => message.is_send === 2 && isReady && mine === connection && socket.wssInit(), patience)
  }

  function enqueue(message: ChatMessage) {
    const msg_id = Math.floor(Date.now() / 1000)
    messages.push({ ...message, msg_id, ...(message.type.value === kinds.text.value && { updated_at: msg_id }), is_send: 2 })
    const added = messages.at(-1)!
    if (isReady) handOver(added)
    else if (!socket.isConnecting()) socket.wssInit()
  }

  function sendSocketMessage(msg_info: string, kind: keyof typeof kinds) {
    hideKeyboard()
    enqueue({ ...own, type: kinds[kind], msg_info })
  }

  /** Once more what the server refused. */
  function sendAgain(message: ChatMessage) {
    messages.splice(messages.indexOf(message), 1)
    enqueue(message)
  }

  void loadLatest()
  return reactive({ messages, state, loadHistory, sendSocketMessage, sendAgain })
}
