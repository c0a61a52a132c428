import { ref } from 'vue'
import { markAsRead, notifications } from '@/api/notification'
import type { Notification } from '@/api/types/message'
import { onShow, usePage } from '@/runtime/page'
import { useChange } from '@/shared/changes/use-change'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** These are read here; all others lead to the page that they speak of. */
const readHere = ['content', 'system', '']

/** What happened to this user's posts, orders and account. */
export function useNotifications() {
  const page = usePage()
  /** Unknown before the first answer. */
  const unread = ref<number>()

  const list = usePagedList((page) => notifications({ page, per_page: 20 }), {
    rowsOf({ data }) {
      unread.value = data?.total_unread ?? 0
      return data?.notifications ?? []
    },
    immediate: false,
  })
  onShow(list.reload)

  const { run: open } = useChange({
    rule: 'overwrites',
    mask: '',
    send: ({ id }: Notification) => markAsRead({ notification_id: id }),
    done(_outcome, notification) {
      if (!notification.read_at && unread.value) unread.value--
      notification.read_at = 1

      const { notification_type = '', redirect } = notification.data ?? {}
      if (readHere.includes(notification_type)) page.push('/pagesA/notice/comment-detail', { id: notification.id, notification })
      else if (redirect) page.pushLink(pathIn(redirect))
    },
  })

  function allRead() {
    unread.value = 0
    for (const notification of list.rows) notification.read_at = 1
  }

  return { list, unread, open, allRead }
}

/** Further things may follow the page after a comma. */
export function pathIn(redirect: string): string {
  const comma = redirect.indexOf(',')
  return comma > 0 ? redirect.slice(0, comma) : redirect
}
