import type { Sends } from './contract'
import type { Paging, Reply } from './types/reply'
import { get, post, request } from './request'
import type { Notification, NotificationPage } from './types/message'

/** With a `type`, `data` is the `Notification[]` alone. */
export const notifications = <Data extends NotificationPage | Notification[] = NotificationPage>(data?: Sends<'POST /v1/notifications'>) =>
  request<Reply<Data> & { meta: Paging }>({ url: '/v1/notifications', method: 'POST', data })
/** Without `notification_id`: all of them. */
export const markAsRead = post('/v1/notifications/mark_as_read')
export const ptNoticeDetail = get('/notice/detail')
export const ptMarkAsRead = post('/notice/mark_as_read')
