import { ref } from 'vue'
import { msglist } from '@/api/chat'
import type { Id } from '@/api/types/common'
import type { ChatMessage } from '@/api/types/message'
import { usePage } from '@/runtime/page'
import { heard, isAccepted } from '@/shared/changes/answer'
import { useChat } from '@/store/chat'
import { catchUp, isRecorded, isUnsettled, olderThan, reachesBack } from './catch-up'

const limit = 10
/** After a long absence no more pages than this are read to join on to what is shown. */
const reach = 5

/** A message of unknown kind or writer can't be drawn, and one without content says nothing. */
const isWhole = ({ type, reply_type, msg_info }: ChatMessage) => type.value !== undefined && reply_type.value !== undefined && !!msg_info

/** What the server keeps of a chat: its newest messages join on to those that are shown, older ones come page by page. */
export function useHistory(id: Id, messages: ChatMessage[]) {
  const chat = useChat()
  const page = usePage()

  const countStored = () => messages.filter((message) => !isUnsettled(message)).length
  const state = ref<'loading' | 'more' | 'nomore' | 'failed'>(countStored() ? 'more' : 'loading')

  async function ask(page: number) {
    const reply = await heard(msglist({ page, limit, msg_id: id }))
    if (!reply?.data || !isAccepted(reply)) return undefined
    const { data: newestFirst = [], current_page, last_page } = reply.data
    return { list: newestFirst.filter(isWhole).reverse(), isLast: !newestFirst.length || !(Number(current_page) < Number(last_page)) }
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

  /** Asks whether something was said that never came here, unless that is being asked already. */
  async function hasMissed(): Promise<boolean> {
    if (isAsking) return false
    const before = new Set(messages)
    return (await loadLatest()) && messages.some((message) => isRecorded(message) && !before.has(message))
  }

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

  return { state, loadLatest, hasMissed, loadHistory }
}
