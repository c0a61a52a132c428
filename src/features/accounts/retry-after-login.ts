import { watch } from 'vue'
import type { PagedList } from '@/shared/paged-list'
import { useSession } from '@/store/session'

/** A list that a lost session kept from coming is asked for again once somebody is logged in. */
export function retryAfterLogin(list: Pick<PagedList<unknown>, 'state' | 'more'>) {
  const session = useSession()
  watch(
    () => session.hasLogin,
    (hasLogin) => {
      if (hasLogin && list.state === 'failed') void list.more()
    },
  )
}
