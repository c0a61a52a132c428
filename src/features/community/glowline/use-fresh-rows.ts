import { watch } from 'vue'
import { onShow } from '@/runtime/page'
import type { PagedList } from '@/shared/loading/use-paged-list'
import { useSession } from '@/store/session'

/** Keeps hearts and counts true without moving the reader: after a post was opened, and after somebody logged in or out. */
export function useFreshRows(list: Pick<PagedList<never>, 'state' | 'reload' | 'more'>, isShown: () => boolean) {
  const session = useSession()

  onShow(() => {
    if (list.state === 'failed') void list.more()
    else if (list.state !== 'loading' && isShown()) void list.reload()
  })
  watch(
    () => session.userInfo.id,
    () => void list.reload(true),
  )
}
