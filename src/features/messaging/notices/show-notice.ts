import type { Notification } from '@/api/types/message'
import { setStorage } from '@/phone/storage'

/** Opens a notification to be read. Its page takes the record that was kept last. */
export async function showNotice(notification: Notification, push: (path: string) => void) {
  // A phone that refuses to keep it has it until the app ends
  await setStorage('noticeInformItem', notification).catch(() => {})
  push('/pagesA/notice/comment-detail')
}
