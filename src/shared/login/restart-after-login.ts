import { watch } from 'vue'
import type { PagedList } from '@/shared/use-paged-list'
import { useSession } from '@/store/session'

/** The user's own list starts anew with every login: it may be somebody else. */
export function restartAfterLogin(list: Pick<PagedList<unknown>, 'restart'>) {
  const session = useSession()
  watch(
    () => session.hasLogin,
    (hasLogin) => hasLogin && void list.restart(),
  )
}
