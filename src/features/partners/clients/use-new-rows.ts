import type { Id } from '@/api/types/common'
import { usePage } from '@/runtime/page'
import { onReturn } from '@/shared/loading/on-return'
import type { PagedList } from '@/shared/loading/use-paged-list'

/** Renews a list whose rows are written on the pages above it. It stays where it was left, but shows what is new on top. */
export function useNewRows(list: Pick<PagedList<{ id: Id }>, 'rows' | 'reload'>, isRestarted = () => false) {
  const page = usePage()
  onReturn(async () => {
    if (isRestarted()) return
    const known = new Set(list.rows.map(({ id }) => id))
    await list.reload()
    const [first] = list.rows
    if (first && !known.has(first.id)) page.scrollTo(0)
  })
}
