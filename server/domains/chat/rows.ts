/*
 * Turns stored chats and messages into what the app is sent: rows of the history, rows of the chat
 * list and the header of a chat's page. Both kinds of row go through contentOf, which looks goods
 * up at the moment of the call, so an old message shows its treatment as it is now. Names and
 * pictures of the other side come from partnerOf in the same way.
 */
import type { ChatHeader, ChatMessage } from '@/api/types/message'
import { accountOf } from '../../records/accounts'
import { clinics } from '../../records/clinics'
import { clockText, dateText, dateTimeText, day } from '../../records/times'
import { isOnSale, mainSku, treatments } from '../../records/treatments'
import type { World } from '../../world'
import { byUser, kind, partnerOf, unreadIn, type Chat, type Message } from './chats'

const mark = (value: number, key: string, description: string) => ({ value, key, description })

/**
 * Keyed by the kind of the stored message, while the value inside is the number sent out. A kind
 * without an entry, such as plain text, falls back to the text mark where this is read.
 */
const typeMarks: Record<number, ReturnType<typeof mark>> = {
  [kind.goods]: mark(2, 'PRODUCT', '商品'),
  [kind.picture]: mark(3, 'IMAGE', '图片'),
  [kind.system]: mark(9, 'SYSTEM', '系统消息'),
}
const text = mark(1, 'MSG', '文本消息')

/**
 * Every reply_type other than byUser is told as the service side.
 */
export const replyMark = ({ reply_type }: Message) => (reply_type === byUser ? mark(1, 'CLIENT', '用户消息') : mark(2, 'SERVICE', '客服消息'))

/** What a message says, in the form of its kind. */
export function contentOf(world: World, message: Message) {
  if (message.type === kind.goods) return goodsCard(world, message.goods_id)
  return message.type === kind.system ? message.parts : message.content
}

/** `isAudit` 0: gone, 1: on sale, 2: taken off sale. */
function goodsCard(world: World, id: number) {
  const treatment = treatments(world).find(id)
  // The card keeps its full shape with empty texts, so the message stays in the history even when
  // its treatment cannot be found.
  if (!treatment) return { isAudit: 0, goods: { id, name: '商品已失效', image_url: '', sale_price: '', company: '' } }
  const { name, gallery, company_id, is_deleted } = treatment
  const company = clinics(world).find(company_id)?.name ?? ''
  const goods = { id, name, image_url: gallery[0] ?? '', sale_price: mainSku(treatment)?.sale_price ?? '', company }
  // Being on sale is asked first; only then does is_deleted choose between 0 and 2. A deleted
  // treatment still shows its own name and picture, unlike an id that finds nothing.
  return { isAudit: isOnSale(world, treatment) ? 1 : is_deleted ? 0 : 2, goods }
}

/** A message of the history. */
export function messageRow(world: World, message: Message): ChatMessage {
  const time = dateTimeText(message.created_at)
  return {
    type: typeMarks[message.type] ?? text,
    reply_type: replyMark(message),
    is_read: message.is_read ? mark(1, 'READ', '用户已读') : mark(0, 'UNREAD', '用户未读'),
    msg_info: contentOf(world, message),
    ...(message.msg_id && { msg_id: message.msg_id }),
    created_at: time,
    updated_at: time,
  }
}

/** A row of the list of chats. */
export function conversationRow(world: World, chat: Chat) {
  // Messages are stored oldest first, so the newest is at the end. In an empty chat this is
  // undefined, which leaves lastmessages undefined and the time text empty.
  const last = chat.messages.at(-1)
  const { name = '', avatar = '' } = partnerOf(world, chat.partner) ?? {}
  return {
    id: chat.id,
    service_info: { name, avatar },
    lastmessages: last && { type: typeMarks[last.type] ?? text, content: last.content, msg_info: contentOf(world, last) },
    last_time_str: last ? shortTime(world, last.created_at) : '',
    user_no_read_count: unreadIn(chat),
  }
}

/** What the chat's page shows above and beside the messages. */
export function header(world: World, { id, user_id, partner }: Chat): ChatHeader {
  // A partner that is not found gives empty texts and is_certify 0, so the page still gets a
  // header.
  const { name = '', avatar = '', is_certify = 0 } = partnerOf(world, partner) ?? {}
  const user = accountOf(world, user_id)
  return {
    id,
    type: { key: partner.type },
    company_id: partner.type === 'COMPANY' ? partner.id : undefined,
    doctor_id: partner.type === 'DOCTOR' ? partner.id : undefined,
    doctor_info: partner.type === 'DOCTOR' ? { is_certify } : undefined,
    service_info: { name, avatar },
    user_info: { id: user_id, name: user?.name ?? '', avatar: user?.avatar ?? '' },
  }
}

/** The clock today, then "昨天", then the date. */
function shortTime(world: World, time: number): string {
  const date = dateText(time)
  // Calendar dates are compared, not hours passed: a message from 23:50 reads 昨天 at 00:10, though
  // it is twenty minutes old.
  if (date === dateText(world.now())) return clockText(time)
  return date === dateText(world.now() - day) ? '昨天' : date.slice(5)
}
