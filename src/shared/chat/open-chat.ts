import { createChat } from '@/api/chat'
import type { Id } from '@/api/types/common'
import { setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import type { Address } from '@/runtime/pages'
import { forMember } from '@/shared/login/for-member'
import { useChat } from '@/store/chat'

/** Whom a chat is with; the server knows them by these numbers. */
export const chatWith = { service: 0, hospital: 1, doctor: 2 } as const
export type ChatPartner = (typeof chatWith)[keyof typeof chatWith]

/** What kept a chat from opening: the server's refusal, or whatever the failed request left. */
type OnError = (reason: unknown) => void

/** How the chat's page opens: the `push` of a page does nothing once the person has left it. */
type Open = (...to: Address<'/pages/notice/chat'>) => unknown

const idFields = (kind: ChatPartner, id: Id) => ({ 0: {}, 1: { company_id: id }, 2: { doctor_id: id } })[kind]

/** Has the server open a chat and goes to its page, with `open`. Shows nothing itself: a failure is the caller's to tell. */
export async function toChat(kind: ChatPartner, id: Id = '', onError?: OnError, open: Open = push) {
  try {
    const { data: reply } = await createChat({ type: kind, ...idFields(kind, id) })
    if (reply.code !== 0 || !reply.data) return onError?.(reply)
    openChat(reply.data.id, open)
  } catch (reason) {
    onError?.(reason)
  }
}

/** The chat's page finds the store cleared for it, and connects afresh. */
function openChat(id: Id, open: Open, name?: string) {
  const chat = useChat()
  chat.setPrivateUserInfo({ type: 3, chat_id: id })
  chat.changeSocket(false)
  chat.clearReceiveChatPrivate()
  open('/pages/notice/chat', { id }, name)
}

const failed = '暂时无法连接，请稍后再试'

/** What a consult button does: the chat opens for a user, a guest gets to log in first. `redirect` puts the chat in the page's place. */
export async function consult(kind: ChatPartner, id: Id = '', open: Open = push) {
  await forMember(() => toChat(kind, id, tell, open))
}

/** Goes on with a chat that there is, with somebody of this name. */
export async function resume(id: Id, name?: string, open: Open = push) {
  const opened = await forMember(() => openChat(id, open, name))
  // Whoever gives up logging in lands on the home tab
  if (!opened) await setStorage('intoType', '2').catch(() => {})
}

function tell(reason: unknown) {
  const refused = reason !== null && typeof reason === 'object' && !(reason instanceof Error) && 'message' in reason
  msg((refused && reason.message) || failed)
}
