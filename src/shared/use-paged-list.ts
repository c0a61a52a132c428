import { getCurrentScope, onScopeDispose, reactive } from 'vue'
import type { HttpReply, Paging } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { isAccepted } from './answer'

/** A reply with rows. They and the paging fields stand in one of three places. */
export interface PagedReply {
  code?: number
  status_code?: number
  message?: string
  data?: unknown
  meta?: Partial<Paging>
  current_page?: number
  last_page?: number
}

type RowOf<Body> = Body extends { data?: infer Data }
  ? NonNullable<Data> extends readonly (infer Row)[]
    ? Row
    : NonNullable<Data> extends { data?: infer Rows }
      ? NonNullable<Rows> extends readonly (infer Row)[]
        ? Row
        : never
      : never
  : never

export interface PagedList<Row> {
  rows: Row[]
  /** "loading" also before the first reply; "failed" until the same page is asked for again. */
  state: 'more' | 'loading' | 'end' | 'failed'
  /** Nothing is there, and nothing is to come. */
  empty: boolean
  /** Asks for the next page; while one is on its way, or after the last, it does nothing. */
  more: () => Promise<void>
  /** Starts again at the first page. The old rows stay in sight until the new ones are there. */
  refresh: () => Promise<void>
  /** The same for all pages that are there, for who comes back to the list and wants to go on where it was left. */
  reload: () => Promise<void>
  /** Like `refresh`, for another filter or tab, whose rows have nothing to do with the old ones: they go at once. */
  restart: () => Promise<void>
}

interface Options<Body, Row> {
  /** For endpoints that tell no last page: the list ends with the first page that is shorter than this. */
  limit?: number
  /** Takes the rows out of the reply where they need making. */
  rowsOf?: (body: Body) => Row[]
  /** False: the first page waits for `refresh`, for example until the page shows. */
  immediate?: boolean
}

/**
 * A list that grows page by page. `load` asks for one page with the filter of that moment; only the reply
 * to the latest start counts, so a late one never mixes into the rows of another filter.
 */
export function usePagedList<Body extends PagedReply, Row = RowOf<Body>>(
  load: (page: number) => Promise<HttpReply<Body>>,
  { limit, rowsOf = standardRows<Body, Row>, immediate = true }: Options<Body, Row> = {},
): PagedList<Row> {
  let next = 1
  let start = 0
  /** How many pages the rows are of. */
  let held = 0

  const list = reactive({
    rows: [] as Row[],
    state: 'loading' as PagedList<Row>['state'],
    get empty(): boolean {
      return this.rows.length === 0 && this.state === 'end'
    },
    more: async () => {
      if (list.state === 'more' || list.state === 'failed') await ask()
    },
    refresh: async () => {
      next = 1
      await ask()
    },
    reload: async () => {
      next = 1
      await ask(Math.max(held, 1))
    },
    restart: async () => {
      list.rows = []
      held = 0
      await list.refresh()
    },
  }) as PagedList<Row>

  /** Takes so many pages, or fewer where the list ends before. */
  async function ask(pages = 1) {
    const mine = ++start
    const first = next
    const rows: Row[] = []
    let page = first
    let last = false
    list.state = 'loading'
    try {
      do {
        const { data: body } = await load(page)
        if (mine !== start) return
        if (!isAccepted(body)) {
          msg(body.message)
          list.state = 'failed'
          return
        }
        const found = rowsOf(body)
        rows.push(...found)
        last = isLast(body, found.length, limit)
        page++
      } while (!last && page < first + pages)
      if (first === 1) list.rows = rows
      else list.rows.push(...rows)
      next = page
      held = page - 1
      list.state = last ? 'end' : 'more'
    } catch (reason) {
      if (mine !== start) return
      console.warn('A page of a list failed', reason)
      list.state = 'failed'
    }
  }

  // A closed page takes no more replies
  if (getCurrentScope()) onScopeDispose(() => start++)
  if (immediate) void ask()
  return list
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)

function standardRows<Body extends PagedReply, Row>({ data }: Body): Row[] {
  const rows = isRecord(data) ? data.data : data
  return Array.isArray(rows) ? rows : []
}

function isLast(body: PagedReply, count: number, limit?: number): boolean {
  const paging = [body.data, body.meta, body].find((place) => isRecord(place) && place.last_page !== undefined) as Partial<Paging> | undefined
  if (paging) return Number(paging.current_page) >= Number(paging.last_page)
  return limit === undefined || count < limit
}
