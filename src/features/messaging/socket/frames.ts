/*
 * Turns one text from the chat socket into a change of the chat store. The text is parsed and
 * passed through `read`, then its `type.key` picks the taker that writes to the store. That key
 * goes back to the caller, which can act on it further.
 */
import { read } from '@/api/read'
import type { ChatFrame, ChatMessage, Conversation, MessageMark } from '@/api/types/message'
import { useChat } from '@/store/chat'

const kinds: Record<number, Omit<MessageMark, 'value'>> = {
  2: { key: 'PRODUCT', description: '商品' },
  3: { key: 'IMAGE', description: '图片' },
  9: { key: 'SYSTEM', description: '系统消息' },
}
/**
 * Used for every value that `kinds` lacks: a message of value 7 keeps the 7 but gets the key MSG.
 */
const plain = { key: 'MSG', description: '文本消息' }

function messageIn({ msgType: { value }, replyType, content }: ChatFrame): ChatMessage {
  if (content === undefined) throw new Error('Nothing was said')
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
  const takers: Record<string, (frame: ChatFrame) => void> = {
    LOGIN: () => {},
    USER: (frame) => chat.receiveChatPrivate(messageIn(frame)),
    READED: () => chat.setReaded(),
    CHAT: ({ chatId, content }) => chat.resetNoticeList({ type: 1, list: { chatId, content: content as Conversation } }),
    RECEIPT: ({ sendType, msgId }) => chat.setSended({ type: sendType.value, msgId }),
  }
  try {
    const frame = read('frame', JSON.parse(text))
    // `Object.hasOwn` looks at the takers alone, so a key like `constructor` finds nothing
    // inherited. Keys without a taker end here as well.
    if (!frame || !Object.hasOwn(takers, frame.type.key)) return undefined
    takers[frame.type.key]!(frame)
    return frame.type.key
  } catch {
    return undefined
  }
}
