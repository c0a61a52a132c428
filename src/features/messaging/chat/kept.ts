import { reactive } from 'vue'
import type { Id } from '@/api/types/common'
import type { ChatMessage } from '@/api/types/message'

/**
 * The chats that were opened since the app started. Who comes back finds everything at once, and what has not arrived
 * yet goes on waiting. Nobody else sees it: a chat shows only after the server has said that it is this user's.
 */
const chats = new Map<string, ChatMessage[]>()

/** Oldest first. Pages of the same chat share them. */
export function messagesOf(chat: Id): ChatMessage[] {
  const key = String(chat)
  if (!chats.has(key)) chats.set(key, reactive([]))
  return chats.get(key)!
}

/** What was typed and not sent. */
export const drafts = new Map<string, string>()
