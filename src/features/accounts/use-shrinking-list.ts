import type { HttpReply } from '@/api/request'
import { usePagedList, type PagedList, type PagedReply } from '@/shared/use-paged-list'

interface Options<Body, Row> {
  /** A shorter page is the last one, where the server does not tell. */
  limit: number
  rowsOf: (body: Body) => Row[]
  keyOf: (row: Row) => string
}

/**
 * A paged list whose rows can be removed for good. On the server the rows behind them move up, across the edge
 * of a page: the next request goes back by as many pages, and what is known already is left out.
 */
export function useShrinkingList<Body extends PagedReply, Row>(
  load: (page: number) => Promise<HttpReply<Body>>,
  { limit, rowsOf, keyOf }: Options<Body, Row>,
) {
  let lastPage = 0
  let removed = 0
  let asked = { page: 0, removed: 0, anew: false }
  const gone = new Set<string>()

  async function loadNext(next: number) {
    const anew = next === 1
    if (anew) {
      lastPage = removed = 0
      gone.clear()
    }
    const page = Math.max(lastPage + 1 - Math.ceil(removed / limit), 1)
    asked = { page, removed, anew }
    const reply = await load(page)
    const last_page = rowsOf(reply.data).length < limit ? page : page + 1
    return { ...reply, data: { meta: { current_page: page, last_page }, ...reply.data } }
  }

  const list: PagedList<Row> = usePagedList<Body, Row>(loadNext, {
    rowsOf: (body) => {
      lastPage = asked.page
      removed -= asked.removed
      // A page that was already on its way still has what was removed meanwhile
      const known = new Set([...gone, ...(asked.anew ? [] : list.rows.map(keyOf))])
      return rowsOf(body).filter((row) => !known.has(keyOf(row)))
    },
  })

  function remove(rows: readonly Row[]) {
    for (const row of rows) gone.add(keyOf(row))
    list.rows = list.rows.filter((row) => !gone.has(keyOf(row)))
    removed += rows.length
    // Nobody can reach the bottom of what is gone
    if (!list.rows.length) void list.more()
  }

  return { list, remove }
}
