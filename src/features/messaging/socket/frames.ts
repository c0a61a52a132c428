import type { Id } from '@/api/types/common'
import type { ChatMessage, Conversation, MessageMark } from '@/api/types/message'
import { useChat } from '@/store/chat'

/** What the server says. `key` tells which of the other fields are there. */
interface Frame {
  type: { key: string }
  /** USER: a message of the open chat. */
  msgType: { value: number }
  replyType: MessageMark
  content: ChatMessage['msg_info'] | Conversation
  /** CHAT: a conversation in which something happened. */
  chatId: Id
  /** RECEIPT: what became of an own message. */
  sendType: { value: number }
  msgId: Id
}

const kinds: Record<number, Omit<MessageMark, 'value'>> = {
  2: { key: 'PRODUCT', description: '商品' },
  3: { key: 'IMAGE', description: '图片' },
  9: { key: 'SYSTEM', description: '系统消息' },
}
const plain = { key: 'MSG', description: '文本消息' }

function messageIn({ msgType, replyType, content }: Frame): ChatMessage {
  const value = Number(msgType.value)
  return {
    type: { value, ...(kinds[value] ?? plain) },
    reply_type: { ...replyType },
    is_read: { description: '用户未读', key: 'UNREAD', value: 0 },
    msg_info: content as ChatMessage['msg_info'],
  }
}

/** Takes what arrived into the store, and answers its kind. What cannot be read changes nothing. */
export function receive(text: string): string | undefined {
  const chat = useChat()
  const takers: Record<string, (frame: Frame) => void> = {
    LOGIN: () => {},
    USER: (frame) => chat.receiveChatPrivate(messageIn(frame)),
    READED: () => chat.setReaded(),
    CHAT: ({ chatId, content }) => chat.resetNoticeList({ type: 1, list: { chatId, content: content as Conversation } }),
    RECEIPT: ({ sendType, msgId }) => chat.setSended({ type: Number(sendType.value), msgId }),
  }
  try {
    const frame = JSON.parse(text) as Frame
    const key = frame.type.key
    if (!Object.hasOwn(takers, key)) return undefined
    takers[key]!(frame)
    return key
  } catch {
    return undefined
  }
}
