/*
 * Ties each message call, keyed by HTTP method and path, to the fields it sends and the reply it
 * gives. These are types alone and add nothing to the running program; a key, a field or a wrapper
 * changed here changes what callers may compile.
 */
import type { Id } from '../types/common'
import type { ChatHeader, ChatMessage, Conversation, Notification, NotificationPage, PlatformNotices } from '../types/message'
import type { PageQuery, PagedInside, Paging, Reply } from './reply'

/**
 * Rows do not sit in the same place throughout. `/v1/notifications` may give either a page object
 * or a bare array, so a caller has to tell them apart before reading rows.
 */
export interface MessageCalls {
  'GET /csmsg/msglist': { sends: PageQuery & { msg_id: Id }; gives: PagedInside<ChatMessage> }
  'GET /csmsg/detail': { sends: { id: string }; gives: Reply<ChatHeader> }
  'POST /csmsg/setread': { sends: { msg_id?: Id } }
  'POST /csmsg/create': { sends: { company_id?: Id; doctor_id?: Id; type: number }; gives: Reply<{ id: Id }> }
  'POST /csmsg/report': { sends: { id: Id; type: Id }; gives: Reply<string> }
  'POST /feedback/store': {
    sends: { /** The chat that it is about. */ id?: Id; reason: string; content: string; images: string[] }
    gives: Reply<{ message: string }>
  }
  'GET /csmsg/list': { gives: Reply<{ data?: Conversation[] }> }
  'POST /csmsg/delete': { sends: { id: Id; index: number } }
  'POST /notice': { sends: PageQuery; gives: Reply<PlatformNotices> & { meta: { current_page: number; to: number; total: number } } }
  'POST /v1/notifications': { sends: PageQuery & { type?: string }; gives: Reply<NotificationPage | Notification[]> & { meta: Paging } }
  'POST /v1/notifications/mark_as_read': { sends: { notification_id?: Id } }
  'GET /notice/detail': { sends: { id?: Id }; gives: Reply<{ title: string; content: string }> }
  'POST /notice/mark_as_read': { gives: Reply }
}
