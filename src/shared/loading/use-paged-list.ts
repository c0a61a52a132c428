import { getCurrentScope, onScopeDispose, reactive, toRaw } from 'vue'
import type { HttpReply, Paging } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { isAccepted } from '../changes/answer'
import { askTwice, isTimeUp } from './ask-twice'
import { keepFresh } from './keep-fresh'

/** A reply with rows. They and the paging fields stand in one of a few places. */
export interface PagedReply {
  code?: number
  message?: string
  data?: unknown
  meta?: Partial<Paging>
  current_page?: number
  last_page?: number
}

/** What stands in the rows of such a reply. */
export type RowOf<Body> = Body extends { data?: infer Data }
  ? NonNullable<Data> extends readonly (infer Row)[]
    ? Row
    : NonNullable<Data> extends { data?: infer Rows }
      ? NonNullable<Rows> extends readonly (infer Row)[]
        ? Row
        : never
      : never
  : never

export type RowKey = string | number

export interface PagedList<Row> {
  rows: Row[]
  /** "loading" also before the first reply; "failed" until what failed is tried again. */
  state: 'more' | 'loading' | 'end' | 'failed'
  /** Nothing is there, and nothing is to come. */
  empty: boolean
  /** Asks for the next page, and after a failure again for what failed; while something is on its way, or after the last page, it does nothing. */
  more: () => Promise<void>
  /** Starts again at the first page. The old rows stay in sight until the new ones are there. */
  refresh: () => Promise<void>
  /** Renews the rows in sight, for who comes back to the list and wants to go on where it was left. With `all` every row is renewed, as after a login. */
  reload: (all?: boolean) => Promise<void>
  /** Like `refresh`, for another filter or tab, whose rows have nothing to do with the old ones: they go at once. */
  restart: () => Promise<void>
  /** Takes out rows that are gone on the server as well. */
  remove: (rows: readonly Row[]) => void
  rowKey: (row: Row) => RowKey | undefined
  /** Whoever draws the list tells which rows can be seen, by their first and last place. */
  drawnBy: (sight: () => Sight | undefined) => void
}

/** A list of so many pages is renewed whole: what changed may also stand in rows that are not in sight. */
const fewPages = 3

export type Sight = readonly [first: number, last: number]

/** What it takes to show one. */
export type DrawnList<Row> = Pick<PagedList<Row>, 'rows' | 'state' | 'empty' | 'more' | 'rowKey' | 'drawnBy'>

interface Options<Body, Row> {
  /** For endpoints that tell no last page: the list ends with the first page that is shorter than this. */
  limit?: number
  /** Takes the rows out of the reply where they need making. None is an empty list. */
  rowsOf?: (body: Body) => Row[] | null | undefined
  /** What tells a row from all others, where that is not its `id`: for example when two kinds of things stand in one list. */
  rowKey?: (row: Row) => RowKey | undefined
  /** False: the first page waits for `refresh`, for example until the page shows. */
  immediate?: boolean
  /** Stays as it came when somebody comes back to it. Only what could not be loaded is asked for again. */
  once?: boolean
}

interface Page<Row> {
  number: number
  rows: Row[]
  last: boolean
}

/**
 * A list that grows page by page. `load` asks for one page with the filter of that moment, or for all at once when it takes
 * no page; only the reply to the latest start counts, so a late one never mixes into the rows of another filter.
 * When its page shows again, and when somebody else has logged in, it renews itself and keeps the place.
 */
export function usePagedList<Body extends PagedReply, Row = RowOf<Body>>(
  load: (page: number) => Promise<HttpReply<Body>>,
  { limit, rowsOf = standardRows<Body, Row>, rowKey = idOf, immediate = true, once = false }: Options<Body, Row> = {},
): PagedList<Row> {
  let steps = 0
  let retry = () => run(begin)
  let look: () => Sight | undefined = () => undefined

  let next = 1
  let ended = false
  /** How many rows the latest page had. */
  let size = 1
  /** Rows that were taken out since: on the server those behind them moved up, across the edge of a page. */
  let removed = 0
  const gone = new Set<unknown>()
  /** On which page a row came. */
  const pages = new Map<unknown, number>()

  const keyOf = (row: Row) => rowKey(row) ?? toRaw(row)

  const list = reactive({
    rows: [] as Row[],
    state: 'loading' as PagedList<Row>['state'],
    get empty(): boolean {
      return this.rows.length === 0 && this.state === 'end'
    },
    more: async () => {
      if (list.state === 'failed') await retry()
      else if (list.state === 'more') await run(goOn)
    },
    refresh: () => run(begin),
    // What is empty stays so until something comes, instead of flickering
    reload: (all = false) => run((ask) => renew(ask, all), list.empty),
    restart: () => {
      list.rows = []
      return list.refresh()
    },
    remove: (rows: readonly Row[]) => {
      for (const row of rows) gone.add(keyOf(row))
      removed += rows.length
      list.rows = list.rows.filter(isLeft)
      // The page on its way may have been counted before or after they left
      if (list.state === 'loading') void retry()
      // Nobody can reach the bottom of what is gone
      else if (!list.rows.length) void list.more()
    },
    rowKey,
    drawnBy: (sight: () => Sight | undefined) => {
      look = sight
    },
  }) as PagedList<Row>

  /** A page that was on its way may still have what was taken out meanwhile. */
  const isLeft = (row: Row) => !gone.has(keyOf(row))

  type Ask = (page: number) => Promise<Page<Row>>

  /** Does one step, which gives back whether the list has ended. Replies count only until the next step begins. */
  async function run(step: (ask: Ask) => Promise<boolean>, isUnseen = false) {
    const mine = ++steps
    onPage.begins()
    retry = () => run(step)
    // What comes from now on was asked for after they had left: if one is there again, it is back
    gone.clear()
    if (!isUnseen) list.state = 'loading'
    let isRefused = false
    try {
      ended = await step(async (number) => {
        const { data: body } = await askTwice(
          () => load(number),
          () => mine === steps,
        )
        if (mine !== steps) throw new Error('Too late')
        isRefused = !isAccepted(body)
        if (isRefused) {
          msg(body.message)
          throw new Error('Refused')
        }
        const rows = rowsOf(body) ?? []
        return { number, rows, last: !load.length || isLast(body, rows.length, limit) }
      })
      list.state = ended ? 'end' : 'more'
      onPage.ends(false)
    } catch (reason) {
      if (mine !== steps) return
      console.warn('A page of a list failed', reason)
      list.state = 'failed'
      onPage.ends(!isRefused && !isTimeUp(reason))
    }
  }

  async function begin(ask: Ask) {
    removed = 0
    const page = await ask(1)
    pages.clear()
    list.rows = take(page)
    return page.last
  }

  async function goOn(ask: Ask) {
    const before = removed
    const number = Math.max(next - Math.ceil(removed / size), 1)
    const known = new Set(number < next ? list.rows.map(keyOf) : [])
    const page = await ask(number)
    list.rows.push(...take(page).filter((row) => !known.has(keyOf(row))))
    removed -= before
    return page.last
  }

  /** Asks for all of a short list, otherwise only for the pages in sight: what stands above and below them stays, unless rows have moved from page to page. */
  async function renew(ask: Ask, all: boolean) {
    const pageAt = (place: number) => list.rows[place] && pages.get(keyOf(list.rows[place]))
    const isSame = (one?: Row, other?: Row) => !!one && !!other && keyOf(one) === keyOf(other)
    const placeOf = (row?: Row) => list.rows.findIndex((other) => isSame(row, other))

    const [first, last] = (!all && next - 1 > fewPages && look()) || [0, list.rows.length]
    const to = pageAt(last + 1) ?? (list.rows.length ? next - 1 : 1)
    let from = Math.min(pageAt(first - 1) ?? 1, to)
    const head = list.rows.find((row) => pages.get(keyOf(row)) === from)
    const foot = list.rows.findLast((row) => pages.get(keyOf(row)) === to)

    let fresh = await through(ask, from, to)
    if (from > 1 && !isSame(fresh[0]?.rows[0], head)) {
      from = 1
      fresh = await through(ask, from, to)
    }
    const end = fresh.at(-1)!
    const above = from > 1 ? list.rows.slice(0, placeOf(head)) : []
    const below = !end.last && isSame(end.rows.at(-1), foot) ? list.rows.slice(placeOf(foot) + 1) : []
    const afterAll = next
    list.rows = [...above, ...fresh.flatMap(take), ...below]
    if (!below.length) {
      removed = 0
      return end.last
    }
    next = afterAll
    return ended
  }

  /** Remembers where the rows came from, and gives back those that are still there. */
  function take({ number, rows, last }: Page<Row>): Row[] {
    next = number + 1
    if (!last) size = Math.max(rows.length, 1)
    for (const row of rows) pages.set(keyOf(row), number)
    return rows.filter(isLeft)
  }

  const onPage = keepFresh({
    renew: once ? undefined : (isOther) => steps > 0 && list.reload(isOther),
    isFailed: () => list.state === 'failed',
    retry: list.more,
  })

  // A closed page takes no more replies
  if (getCurrentScope()) onScopeDispose(() => steps++)
  if (immediate) void run(begin)
  return list
}

/** These pages in order, or fewer where the list ends before. */
async function through<Row>(ask: (page: number) => Promise<Page<Row>>, from: number, to: number): Promise<Page<Row>[]> {
  const pages = [await ask(from)]
  while (!pages.at(-1)!.last && from + pages.length <= to) pages.push(await ask(from + pages.length))
  return pages
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)

const idOf = (row: unknown) => (isRecord(row) ? (row.id as RowKey | undefined) : undefined)

export function standardRows<Body extends PagedReply, Row = RowOf<Body>>({ data }: Body): Row[] {
  const rows = isRecord(data) ? data.data : data
  return Array.isArray(rows) ? rows : []
}

function isLast(body: PagedReply, count: number, limit?: number): boolean {
  const inside = isRecord(body.data) ? body.data.meta : undefined
  const paging = [body.data, inside, body.meta, body].find((place) => isRecord(place) && place.last_page !== undefined) as Partial<Paging> | undefined
  if (paging) return Number(paging.current_page) >= Number(paging.last_page)
  return limit === undefined || count < limit
}
