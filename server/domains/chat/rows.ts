import { accountOf } from '../../records/accounts'
import { dateText, day } from '../../records/times'
import type { World } from '../../world'
import { partnerOf, type Chat, type Message } from './chats'

/** A row of the list of chats. */
export function conversationRow(world: World, { id, partner, messages }: Chat) {
  const last = messages.at(-1)
  const { name = '', avatar = '' } = partnerOf(world, partner) ?? {}
  return {
    id,
    service_info: { name, avatar },
    lastmessages: last && { type: { value: last.type }, content: last.content, msg_info: last.content },
    last_time_str: last ? shortTime(world, last.created_at) : '',
    user_no_read_count: unreadIn(messages),
  }
}

export const unreadIn = (messages: Message[]) => messages.filter(({ reply_type, is_read }) => reply_type !== 1 && !is_read).length

/** What the chat's page shows above and beside the messages. */
export function header(world: World, { id, user_id, partner }: Chat) {
  const { name = '', avatar = '', is_certify = 0 } = partnerOf(world, partner) ?? {}
  const user = accountOf(world, user_id)
  return {
    id,
    type: { key: partner.type },
    company_id: partner.type === 'COMPANY' ? partner.id : null,
    doctor_id: partner.type === 'DOCTOR' ? partner.id : null,
    doctor_info: partner.type === 'DOCTOR' ? { is_certify } : null,
    service_info: { name, avatar },
    user_info: { id: user_id, name: user?.name ?? '', avatar: user?.avatar ?? '' },
  }
}

/** The clock today, then "昨天", then the date. */
function shortTime(world: World, time: number): string {
  const date = dateText(time)
  if (date === dateText(world.now())) return new Date(time).toTimeString().slice(0, 5)
  return date === dateText(world.now() - day) ? '昨天' : date.slice(5)
}
