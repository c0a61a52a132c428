import { onScopeDispose, reactive, ref } from 'vue'
import { msglist, setRead } from '@/api/chat'
import { socketBase } from '@/api/environment'
import type { Id } from '@/api/types/common'
import type { ChatMessage } from '@/api/types/message'
import { hideKeyboard } from '@/phone/keyboard'
import { onHide, onShow, onUnload, usePage } from '@/runtime/page'
import { isAccepted } from '@/shared/changes/answer'
import { useChat } from '@/store/chat'
import { useSession } from '@/store/session'
import { useChatSocket } from '../socket/use-chat-socket'
import { catchUp, isRecorded, isUnsettled, olderThan, reachesBack } from './catch-up'
import { messagesOf } from './kept'

const limit = 10
/** When no receipt has come by then, the connection only seems to be open. */
const patience = 10_000
/** After a long absence no more pages than this are read to join on to what is shown. */
const reach = 5
const minute = 60_000

const own = {
  reply_type: { description: '用户消息', key: 'CLIENT', value: 1 },
  is_read: { key: 'UNREAD', value: 0, description: '用户未读' },
}
const kinds = {
  text: { key: 'MSG', value: 1, description: '消息' },
  picture: { key: 'IMAGE', value: 3, description: '图片' },
}

/** A message of unknown kind or writer can't be drawn, and must not take the others with it. */
const isWhole = ({ type, reply_type }: Partial<ChatMessage>) => !!type && !!reply_type

/** The messages of one chat: its history, what comes in, and what is sent. That waits until the server has taken it. */
export function useConversation(id: Id) {
  const chat = useChat()
  const session = useSession()
  const page = usePage()

  /** Not the store's own list: another chat may be opened over this one. */
  const messages = messagesOf(id)
  const countStored = () => messages.filter((message) => !isUnsettled(message)).length
  const state = ref<'loading' | 'more' | 'nomore' | 'failed'>(countStored() ? 'more' : 'loading')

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

  // The history

  async function ask(page: number) {
    const reply = await msglist({ page, limit, msg_id: id }).then(
      ({ data }) => data,
      () => undefined,
    )
    if (!reply?.data || !isAccepted(reply)) return undefined
    const { data: newestFirst = [], current_page, last_page } = reply.data
    return { list: newestFirst.filter(isWhole).reverse(), isLast: !newestFirst.length || Number(current_page) >= Number(last_page) }
  }

  /** The newest messages, back to one that is shown. */
  async function askLatest() {
    let list: ChatMessage[] = []
    for (let page = 1; ; page++) {
      const answer = await ask(page)
      if (!answer) return undefined
      list = [...olderThan(list, answer.list), ...list]
      if (answer.isLast || page === reach || reachesBack(list, messages)) return { list, isLast: answer.isLast, page }
    }
  }

  /** No page before this one has older messages. */
  let next = 1

  let latest = 0
  let isAsking = false
  /** Adds what came while nobody listened. Answers whether that is known now. */
  async function loadLatest(): Promise<boolean> {
    const mine = ++latest
    const before = new Set(messages)
    isAsking = true
    const answer = await askLatest()
    if (mine !== latest) return false
    isAsking = false
    if (answer) {
      const beginsAnew = !messages.some(isRecorded) || !reachesBack(answer.list, messages)
      messages.splice(0, messages.length, ...catchUp(messages, answer.list, before))
      if (beginsAnew) {
        state.value = answer.isLast ? 'nomore' : 'more'
        next = answer.page + 1
      }
    } else if (!countStored()) state.value = 'failed'
    return !!answer
  }

  // A line can die without a word: then nothing comes, and nothing says so
  const watch = setInterval(async () => {
    if (!page.shown.value || isAsking) return
    const before = new Set(messages)
    if (!(await loadLatest()) || !messages.some((message) => isRecorded(message) && !before.has(message))) return
    void setRead({ msg_id: id }).catch(() => {})
    socket.wssInit()
  }, minute)
  onScopeDispose(() => clearInterval(watch))

  /** Older messages, or the newest ones as long as there are none. */
  async function loadHistory() {
    if (state.value === 'loading' || state.value === 'nomore') return
    state.value = 'loading'
    const stored = countStored()
    if (!stored) return void (await loadLatest())
    const oldest = messages.find(isRecorded)
    let asked = Math.max(Math.floor(stored / limit) + 1, next)
    let answer = await ask(asked)
    // Newer messages have pushed what is shown onto this page: older ones stand further on
    while (answer && !answer.isLast && !olderThan(messages, answer.list).length) answer = await ask(++asked)
    // The store holds the chat on top: under another one this page asks again later. So it does when the list has begun anew
    if (!page.shown.value || messages.find(isRecorded) !== oldest) state.value = 'more'
    else if (!answer) state.value = 'failed'
    else {
      next = asked + 1
      chat.receiveChatPrivate({ type: 'history', list: olderThan(messages, answer.list) })
      state.value = answer.isLast ? 'nomore' : 'more'
    }
  }

  // Sending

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
