import { watch } from 'vue'
import { isSameId } from '@/api/same-id'
import type { Id } from '@/api/types/common'
import { onShow } from '@/runtime/page'
import { onMark, type Mark } from '@/shared/changes/marks'
import type { PagedList } from '@/shared/loading/use-paged-list'
import { authorOf, type Authored } from '@/shared/people/authors'
import { useSession } from '@/store/session'

interface Markable extends Authored {
  id: Id
  like_id?: Id | null
  like_num?: number
}

/** Writes a like or a follow into a row that shows the same thing or author. */
function write(row: Markable, mark: Mark, kind: Mark['of']) {
  if (mark.of === 'author') {
    const author = authorOf(row)
    if (author.type === mark.type && isSameId(author.id, mark.id)) row.focu_state = mark.followed
  } else if (mark.of !== 'evaluation' && mark.of === kind && isSameId(row.id, mark.id)) Object.assign(row, { like_id: mark.like_id, like_num: mark.like_num })
}

/**
 * Keeps the hearts and counts of a column true without moving the reader: when it comes into sight, after a post was opened,
 * and after somebody logged in or out. `kind` is what its rows are.
 */
export function useFreshRows<Row extends Markable>(list: Pick<PagedList<Row>, 'rows' | 'state' | 'reload' | 'more'>, isShown: () => boolean, kind: Mark['of']) {
  const session = useSession()

  function look() {
    if (list.state === 'failed') void list.more()
    else if (list.state !== 'loading' && isShown()) void list.reload()
  }
  onShow(look)
  watch(isShown, look)
  watch(
    () => session.userInfo.id,
    () => void list.reload(true),
  )

  /** Taps since the rows were asked for: what is on its way may not know of them. */
  let latest: Mark[] = []
  const writeAll = (mark: Mark) => list.rows.forEach((row) => write(row, mark, kind))
  onMark((mark) => {
    writeAll(mark)
    if (list.state === 'loading') latest.push(mark)
  })
  watch(
    () => list.state,
    (state) => {
      if (state === 'loading') return
      latest.forEach(writeAll)
      latest = []
    },
    { flush: 'sync' },
  )
}
