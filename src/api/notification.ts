import { get, post, type CallData, type Paging, type Reply } from './request'
import type { NotificationPage } from './types/message'

/** With a `type`, `data` is the `Notification[]` alone. */
export const notifications = <Data = NotificationPage>(data?: CallData) => post<Reply<Data> & { meta: Paging }>('/v1/notifications')(data)
/** Without `notification_id`: all of them. */
export const markAsRead = post('/v1/notifications/mark_as_read')
export const ptNoticeDetail = get<Reply<{ title: string; content: string }>>('/notice/detail')
export const ptMarkAsRead = post('/notice/mark_as_read')
