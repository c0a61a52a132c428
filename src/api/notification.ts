import type { Sends } from './contract'
import type { Paging, Reply } from './types/reply'
import { get, post, request } from './request'
import type { Notification, NotificationPage } from './types/message'

/** Those of one `type` come as a list alone. */
export const notifications = <Kind extends string | undefined = undefined>(data?: Sends<'POST /v1/notifications'> & { type?: Kind }) =>
  request<Reply<Kind extends string ? Notification[] : NotificationPage> & { meta: Paging }>({ url: '/v1/notifications', method: 'POST', data })
/** Without `notification_id`: all of them. */
export const markAsRead = post('/v1/notifications/mark_as_read')
export const ptNoticeDetail = get('/notice/detail')
export const ptMarkAsRead = post('/notice/mark_as_read')
