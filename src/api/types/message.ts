import type { Decimal, Id } from './common'
import type { PageQuery, PagedInside, Paging, Reply } from './reply'

/** A state of a chat message as the server names it. */
export interface MessageMark {
  value: number
  key?: string
  description?: string
}

/** One part of a system message: `href` belongs to "link" and "outlink", `image` to "image". */
export interface SystemPart {
  type: 'text' | 'link' | 'outlink' | 'image' | 'br'
  text?: string
  href?: string
  image?: string
}

export interface GoodsMessage {
  isAudit?: number
  goods?: { id: Id; name: string; image_url: string; sale_price: Decimal; company: string }
}

export interface ChatMessage {
  /** `value` 1 text, 2 goods card, 3 picture, 9 system message. */
  type: MessageMark
  /** `value` 1: written by this user. */
  reply_type: MessageMark
  is_read: MessageMark
  /** By type: the text, the goods card, the picture's address or the parts of a system message. */
  msg_info?: string | GoodsMessage | SystemPart[]
  /** Own messages: when they were sent, in Unix seconds. Receipts name a message by it. */
  msg_id?: Id
  created_at?: string
  updated_at?: string | number
  /** Own messages: 2 on its way, 1 delivered, 3 failed. */
  is_send?: 1 | 2 | 3
}

/** What arrives over the chat's socket. `key` tells which of the other fields are there. */
export interface ChatFrame {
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

/** What a push notice says and opens. */
export interface NoticeContent {
  content?: string
  route?: string
  data?: { type: number; id: Id }
}

/** One chat in the list of chats. */
export interface Conversation {
  id: Id
  service_info?: { name: string; avatar: string }
  lastmessages?: Pick<ChatMessage, 'type' | 'msg_info'> & { content: string }
  last_time_str: string
  user_no_read_count: number
}

export interface ChatHeader {
  id: Id
  type: { key: 'DOCTOR' | 'COMPANY' | 'CUSTOMER_SERVECE' }
  doctor_id?: Id
  company_id?: Id
  doctor_info?: { is_certify: number }
  service_info?: { name: string; avatar?: string }
  user_info?: { id?: Id; name?: string; avatar?: string }
}

export interface PlatformNotice {
  id: Id
  created_at: string
  is_read: number
  data?: { avatar: string; content: string }
}

export interface PlatformNotices {
  notices?: PlatformNotice[]
  total_unread: number
}

export interface Notification {
  id: Id
  created_at: string
  /** Empty while unread. */
  read_at?: string | number
  /** Kinds other than "content" and "system" lead to the page in `redirect`. */
  data?: { notification_type: string; content: string; relatedUserAvatar?: string; redirect?: string }
}

export interface NotificationPage {
  notifications?: Notification[]
  total_unread: number
}

export interface MessageCalls {
  'GET /csmsg/msglist': { marker: 'status_code'; sends: PageQuery & { msg_id: Id }; gives: PagedInside<ChatMessage> }
  'GET /csmsg/detail': { marker: 'status_code'; sends: { id: string }; gives: Reply<ChatHeader> }
  'POST /csmsg/setread': { marker: 'status_code'; sends: { msg_id?: Id } }
  'POST /csmsg/create': { marker: 'status_code'; sends: { company_id?: Id; doctor_id?: Id; type: number }; gives: Reply<{ id: Id }> }
  'POST /csmsg/report': { sends: { id: Id; type: Id }; gives: Reply<string> }
  'POST /feedback/store': {
    marker: 'code'
    /** `id` is the chat that it is about, `source_id` the doctor or clinic in it. */
    sends: { type?: string; source_from?: string; id?: Id; source_id?: Id; reason: string; content: string; images: string[] }
    gives: Reply<{ message: string }>
  }
  'GET /csmsg/list': { gives: Reply<{ data: Conversation[] }> }
  'POST /csmsg/delete': { marker: 'status_code'; sends: { id: Id; index: number } }
  'POST /notice': { sends: PageQuery; gives: Reply<PlatformNotices> & { meta: { current_page: number; to: number; total: number } } }
  'POST /v1/notifications': { sends: PageQuery & { type?: string }; gives: Reply<NotificationPage | Notification[]> & { meta: Paging } }
  'POST /v1/notifications/mark_as_read': { marker: 'code'; sends: { notification_id?: Id } }
  'GET /notice/detail': { sends: { id?: Id }; gives: Reply<{ title: string; content: string }> }
  'POST /notice/mark_as_read': { marker: 'code'; gives: Reply }
}
