import { defineStore } from 'pinia'
import { isSameId } from '@/api/same-id'
import type { Id } from '@/api/types/common'
import type { ChatMessage, Conversation, SystemPart } from '@/api/types/message'

/** What the socket says about a conversation in which something happened. */
interface ConversationNews {
  chatId: Id
  content: Conversation
}

const systemMessage = 9

/** The parts of a system message may come as JSON text, as they do over the socket. Unreadable ones are none. */
export function partsOf(text: unknown): SystemPart[] {
  if (typeof text !== 'string') return Array.isArray(text) ? text : []
  try {
    const parts: unknown = JSON.parse(text)
    return Array.isArray(parts) ? parts : []
  } catch {
    return []
  }
}

function readConversation(conversation: Conversation): Conversation {
  const last = conversation.lastmessages
  if (!last || Number(last.type.value) !== systemMessage) return conversation
  return { ...conversation, lastmessages: { ...last, msg_info: partsOf(last.msg_info) } }
}

/** The conversations and the chat last opened. Starts empty with every launch. */
export const useChat = defineStore('chat', {
  state: () => ({
    isSocketOpen: false,
    private_user_info: { type: -1, chat_id: '' as Id },
    /** Messages of the open chat, oldest first. */
    privateMassagerObject: [] as ChatMessage[],
    noticeListData: [] as Conversation[],
  }),
  actions: {
    /** `type` 0 takes a whole list; 1 brings the conversation that a frame names to the front. */
    resetNoticeList(change: { type: 0; list: Conversation[] } | { type: 1; list: ConversationNews }) {
      if (change.type === 0) {
        this.noticeListData = change.list
        return
      }
      const { chatId, content } = change.list
      const others = this.noticeListData.filter(({ id }) => !isSameId(id, chatId))
      this.noticeListData = [readConversation(content), ...others]
    },
    setReaded() {
      for (const message of this.privateMassagerObject) message.is_read = { description: '用户已读', key: 'READ', value: 1 }
    },
    /** `type` 1: delivered; 9: failed. */
    setSended({ type, msgId }: { type: number; msgId: Id }) {
      const state = ({ 1: 1, 9: 3 } as const)[type]
      if (!state) return
      for (const message of this.privateMassagerObject) if (isSameId(message.msg_id, msgId)) message.is_send = state
    },
    changeSocket(open: boolean) {
      this.isSocketOpen = open
    },
    /** One new message, or a page of older ones. */
    receiveChatPrivate(received: ChatMessage | { type: 'history'; list: ChatMessage[] }) {
      if ('list' in received) this.privateMassagerObject.unshift(...received.list)
      else this.privateMassagerObject.push(received)
    },
    /** The chat on top brings its own list, which the socket then adds to. */
    showMessages(messages: ChatMessage[]) {
      this.privateMassagerObject = messages
    },
    /** Nothing of one person stays for the next. */
    forget() {
      this.noticeListData = []
      this.privateMassagerObject = []
      this.private_user_info = { type: -1, chat_id: '' }
    },
    clearReceiveChatPrivate() {
      this.privateMassagerObject = []
    },
    setPrivateUserInfo(info: { type: number; chat_id: Id }) {
      this.private_user_info = info
    },
  },
})
