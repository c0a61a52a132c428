import { ref } from 'vue'
import type { PlatformNotice } from '@/api/types/message'
import { ptNotice } from '@/api/user-centre'
import { onShow, usePage } from '@/runtime/page'
import { usePagedList } from '@/shared/loading/use-paged-list'

const per_page = 10

/** What the platform tells everybody. */
export function usePlatformNotices() {
  const page = usePage()
  const ptUnread = ref(0)

  const list = usePagedList(
    async (page) => {
      const reply = await ptNotice({ page, per_page })
      const { data, meta } = reply.data
      // This list tells its last row instead of its last page, and a page without rows none at all
      const isLast = !data?.notices?.length || !(meta.to < meta.total)
      return { ...reply, data: { ...reply.data, meta: { current_page: page, last_page: isLast ? page : page + 1 } } }
    },
    {
      rowsOf({ data }) {
        ptUnread.value = data?.total_unread ?? 0
        return data?.notices ?? []
      },
      immediate: false,
    },
  )

  onShow(list.reload)

  function open(notice: PlatformNotice) {
    if (!notice.is_read) {
      notice.is_read = 1
      ptUnread.value = Math.max(ptUnread.value - 1, 0)
    }
    page.push('/pagesA/notice/pt-comment', { notice })
  }

  function allRead() {
    ptUnread.value = 0
    void list.refresh()
  }

  return { list, ptUnread, open, allRead }
}
