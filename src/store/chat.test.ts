/*
 * Feeds the chat store what the socket would deliver and checks the two lists it builds from that:
 * the conversations, latest news in front, and the messages of the open chat, oldest first. Every
 * test starts with empty lists.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it } from 'vitest'
import type { ChatMessage, Conversation } from '@/api/types/message'
import { useChat } from './chat'

const conversation = (id: number, lastmessages?: Conversation['lastmessages']): Conversation => ({
  id,
  service_info: { name: `会话${id}`, avatar: '' },
  lastmessages,
  last_time_str: '刚刚',
  user_no_read_count: 1,
})

const system = (msg_info: ChatMessage['msg_info']) => conversation(2, { type: { value: 9 }, content: '', msg_info })

/**
 * An id marks an own message, which a receipt can settle later; without one the message counts as
 * the other side's.
 */
const message = (text: string, msg_id?: number): ChatMessage => ({
  type: { value: 1 },
  reply_type: { value: msg_id ? 1 : 2 },
  is_read: { value: 0 },
  msg_info: text,
  msg_id,
})

beforeEach(() => setActivePinia(createPinia()))

it('brings the conversation that a frame names to the front, whether it was listed or not', () => {
  const chat = useChat()
  chat.resetNoticeList({ type: 0, list: [conversation(1), conversation(2)] })
  // The frame says '2' where the list holds the number 2. If the two did not match, conversation 2
  // would be listed twice.
  chat.resetNoticeList({ type: 1, list: { chatId: '2', content: system('[{"type":"text","text":"您的退款已到账"}]') } })
  chat.resetNoticeList({ type: 1, list: { chatId: 3, content: conversation(3) } })
  expect(chat.noticeListData.map(({ id }) => id)).toEqual([3, 2, 1])
  expect(chat.noticeListData[1]?.lastmessages?.msg_info).toEqual([{ type: 'text', text: '您的退款已到账' }])
})

it('keeps a conversation whose system message cannot be read', () => {
  const chat = useChat()
  chat.resetNoticeList({ type: 0, list: [conversation(1), conversation(2)] })
  // Parsing this cut-off JSON throws, which leaves the message without parts, but the conversation
  // still moves to the front.
  chat.resetNoticeList({ type: 1, list: { chatId: 2, content: system('[{"type":') } })
  expect(chat.noticeListData.map(({ id }) => id)).toEqual([2, 1])
})

it('puts older messages before those that came meanwhile, and settles own ones by receipt', () => {
  const chat = useChat()
  chat.receiveChatPrivate(message('在吗', 1_800_000_000))
  chat.receiveChatPrivate(message('您好'))
  chat.receiveChatPrivate({ type: 'history', list: [message('昨天的消息')] })
  // Receipt type 9 becomes `is_send` 3.
  chat.setSended({ type: 9, msgId: '1800000000' })
  expect(chat.privateMassagerObject.map(({ msg_info, is_send }) => [msg_info, is_send])).toEqual([
    ['昨天的消息', undefined],
    ['在吗', 3],
    ['您好', undefined],
  ])
})
