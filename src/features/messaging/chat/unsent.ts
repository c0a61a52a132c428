import type { Id } from '@/api/types/common'
import type { ChatMessage } from '@/api/types/message'
import { isUnsettled } from './catch-up'

/**
 * What was written and has not arrived, by chat: it waits here while its chat is closed, for as long as the app runs.
 * A chat belongs to one user, so that nobody else ever finds it.
 */
const messages = new Map<string, ChatMessage[]>()

/** What was typed and not sent. */
export const drafts = new Map<string, string>()

export const unsentIn = (chat: Id): ChatMessage[] => (messages.get(String(chat)) ?? []).filter(isUnsettled)

export const keepUnsent = (chat: Id, message: ChatMessage) => void messages.set(String(chat), [...unsentIn(chat), message])
