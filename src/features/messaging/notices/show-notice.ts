import { notifications } from '@/api/notification'
import type { Id } from '@/api/types/common'
import type { Notification } from '@/api/types/message'
import type { push } from '@/runtime/navigation'
import { handOver, openWith } from '@/shared/hand-over/hand-over'
import { useHandedRecord } from '@/shared/hand-over/use-handed-record'

const noticeInformItem = handOver<Notification>()

/** Opens a notification to be read. */
export const showNotice = (notification: Notification, open: (...to: Parameters<typeof push>) => unknown) =>
  openWith(noticeInformItem, notification, () => open('/pagesA/notice/comment-detail', { id: notification.id }))

/** The notification of this page. No endpoint gives a single one: after a reload it is looked for among the latest. */
export const useNotice = (id?: Id) =>
  useHandedRecord(noticeInformItem, async () => {
    const { data: reply, ...rest } = await notifications({ page: 1, per_page: 20 })
    return { ...rest, data: { ...reply, data: reply.data?.notifications?.find((notification) => String(notification.id) === String(id)) } }
  })
