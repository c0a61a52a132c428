import { beforeEach, describe, expect, expectTypeOf, it, vi } from 'vitest'
import { effectScope } from 'vue'
import type { HttpReply, PagedInside, PagedOnTop, PagedWithMeta } from '@/api/request'
import { toast } from '@/runtime/feedback'
import { usePagedList, type PagedReply } from './use-paged-list'

interface Row {
  id: number
  liked?: boolean
}

/** A server whose answers come when the test says so. */
function slowServer() {
  const calls: { page: number; answer: (body: PagedReply) => Promise<void>; fail: () => Promise<void> }[] = []
  const load = (page: number) =>
    new Promise<HttpReply<PagedInside<Row>>>((resolve, reject) => {
      const settled = () => new Promise<void>((done) => setTimeout(done))
      calls.push({
        page,
        answer: (body) => {
          resolve({ statusCode: 200, data: body as PagedInside<Row>, header: {}, errMsg: '' })
          return settled()
        },
        fail: () => {
          reject({ errMsg: 'request:ok', statusCode: 502 })
          return settled()
        },
      })
    })
  return { calls, load }
}

const rows = (...ids: number[]): Row[] => ids.map((id) => ({ id }))
const range = (from: number, to: number, ...without: number[]) =>
  Array.from({ length: to - from + 1 }, (_, index) => from + index).filter((id) => !without.includes(id))
const page = (current_page: number, last_page: number, ...ids: number[]) => ({ code: 0, data: { data: rows(...ids), current_page, last_page } })
const ids = (list: { rows: Row[] }) => list.rows.map(({ id }) => id)

beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}))

it('asks for one page at a time, in order, up to the last', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  void list.more()
  expect(calls).toHaveLength(1)

  await calls[0]!.answer(page(1, 2, 1, 2))
  expect(list.state).toBe('more')
  void list.more()
  void list.more()
  expect(calls.map((call) => call.page)).toEqual([1, 2])

  await calls[1]!.answer(page(2, 2, 3))
  expect(ids(list)).toEqual([1, 2, 3])
  await list.more()
  expect([list.state, calls.length]).toEqual(['end', 2])
})

it('asks once for what comes whole, also when the answer names further pages', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(() => load(1))
  await calls[0]!.answer(page(1, 2, 1, 2))
  await list.more()
  expect([list.state, ids(list), calls.length]).toEqual(['end', [1, 2], 1])
})

it('takes only the rows of the latest start, whichever reply comes first', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  await calls[0]!.answer(page(1, 9, 1))
  void list.more()
  void list.restart()
  expect(ids(list)).toEqual([])

  await calls[2]!.answer(page(1, 9, 7))
  await calls[1]!.answer(page(2, 9, 2))
  expect(ids(list)).toEqual([7])
  void list.more()
  expect(calls[3]!.page).toBe(2)
})

it('asks for the same page again after a failure or a refusal, and keeps what is there', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  await calls[0]!.answer(page(1, 3, 1))
  void list.more()
  await calls[1]!.fail()
  expect([list.state, ids(list)]).toEqual(['failed', [1]])

  void list.more()
  await calls[2]!.answer({ code: 1, message: '请稍后再试' })
  expect([list.state, toast.value?.title]).toEqual(['failed', '请稍后再试'])

  void list.more()
  await calls[3]!.answer(page(2, 3, 2))
  expect(calls.map((call) => call.page)).toEqual([1, 2, 2, 2])
  expect(ids(list)).toEqual([1, 2])
})

it('replaces the rows of a refreshed list, also when the refresh needed a second try', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  await calls[0]!.answer(page(1, 3, 1))
  void list.refresh()
  await calls[1]!.fail()
  expect(ids(list)).toEqual([1])
  void list.more()
  await calls[2]!.answer(page(1, 1, 5))
  expect(ids(list)).toEqual([5])
})

/** A server that pages what it has, for lists whose rows come and go. */
function changingServer(count: number, limit: number, { tellsLastPage = true } = {}) {
  const server = { rows: rows(...range(1, count)), asked: [] as number[], fails: false }
  const load = async (page: number): Promise<HttpReply<PagedWithMeta<Row>>> => {
    server.asked.push(page)
    if (server.fails) throw new Error('offline')
    const data = server.rows.slice((page - 1) * limit, page * limit).map((row) => ({ ...row }))
    const meta = { current_page: page, last_page: Math.max(Math.ceil(server.rows.length / limit), 1) }
    return { statusCode: 200, data: { code: 0, data, ...(tellsLastPage && { meta }) } as PagedWithMeta<Row>, header: {}, errMsg: '' }
  }
  const without = (...gone: number[]) => (server.rows = server.rows.filter(({ id }) => !gone.includes(id)))
  return { server, load, without }
}

const settled = () => new Promise((resolve) => setTimeout(resolve))

describe('coming back to a list of 15 pages', () => {
  /** Rows 121 to 126 are in sight. */
  async function longList() {
    const made = changingServer(400, 20)
    const list = usePagedList(made.load)
    list.drawnBy(() => [120, 125])
    await settled()
    while (list.rows.length < 300) await list.more()
    made.server.asked = []
    return { ...made, list }
  }

  it('asks only for the pages in sight', async () => {
    const { server, list } = await longList()
    server.rows[121] = { id: 122, liked: true }
    await list.reload()
    expect(server.asked).toEqual([6, 7])
    expect([ids(list), list.rows[121]]).toEqual([range(1, 300), { id: 122, liked: true }])
    await list.more()
    expect(ids(list)).toEqual(range(1, 320))
  })

  it('asks for every page when all rows may have changed', async () => {
    const { server, list } = await longList()
    server.rows[0] = { id: 1, liked: true }
    await list.reload(true)
    expect([list.rows.length, list.rows[0]]).toEqual([300, { id: 1, liked: true }])
  })

  it('keeps all rows when that fails, also after a retry', async () => {
    const { server, list } = await longList()
    server.fails = true
    await list.reload()
    expect([list.state, list.rows.length]).toEqual(['failed', 300])
    server.fails = false
    await list.more()
    expect([list.state, ids(list)]).toEqual(['more', range(1, 300)])
  })

  it.each([
    ['the first row in sight left', [121]],
    ['a row in sight left', [124]],
    ['rows above left', [3, 50]],
  ])('has no gap and no row twice after %s', async (_, gone) => {
    const { list, without } = await longList()
    without(...gone)
    await list.reload()
    while (list.rows.length < 350) await list.more()
    expect(ids(list)).toEqual(range(1, ids(list).at(-1)!, ...gone))
  })

  it('shows what came new above', async () => {
    const { server, list } = await longList()
    server.rows.unshift({ id: 0 })
    await list.reload()
    while (list.rows.length < 350) await list.more()
    expect(ids(list)).toEqual(range(0, ids(list).at(-1)!))
  })
})

describe('taking rows out', () => {
  async function shortList(count: number, limit: number, options?: { tellsLastPage: boolean }) {
    const { server, load, without } = changingServer(count, limit, options)
    const list = usePagedList(load, { limit })
    const remove = (...gone: number[]) => {
      without(...gone)
      list.remove(rows(...gone))
    }
    await settled()
    return { server, list, without, remove }
  }

  it.each([true, false])('shows every other row once, whatever left between two pages (last page told: %s)', async (tellsLastPage) => {
    const { server, list, remove } = await shortList(20, 6, { tellsLastPage })
    await list.more()
    remove(2, 3, 5, 7, 8, 9, 12)
    while (list.state === 'more') await list.more()
    expect(ids(list)).toEqual(range(1, 20, 2, 3, 5, 7, 8, 9, 12))
    expect(server.asked).toEqual([1, 2, 1, 2, 3])
  })

  it('brings nothing back with a page that was on its way', async () => {
    const { list, remove } = await shortList(20, 6)
    remove(1)
    const more = list.more()
    remove(2)
    await more
    expect(ids(list)).toEqual([3, 4, 5, 6, 7, 8])
  })

  it('has no gap and no row twice when the answer that they left comes after the next page was asked for', async () => {
    const { list, without } = await shortList(40, 6)
    await list.more()
    const gone = range(1, 7)
    without(...gone)
    const more = list.more()
    list.remove(rows(...gone))
    await more
    await settled()
    while (list.state === 'more') await list.more()
    expect(ids(list)).toEqual(range(8, 40))
  })

  it('asks again only for the page that was on its way, however long the list is', async () => {
    const { server, list, remove } = await shortList(120, 6)
    while (list.rows.length < 60) await list.more()
    remove(1)
    server.asked = []
    const more = list.more()
    remove(50)
    await more
    await settled()
    expect(server.asked).toEqual([10, 10])
  })

  it('shows a row that somebody has brought back meanwhile', async () => {
    const { server, list, remove } = await shortList(3, 6)
    remove(2)
    server.rows.unshift(...rows(2))
    await list.reload()
    expect(ids(list)).toEqual([2, 1, 3])
  })

  it('goes on by itself when everything in sight left', async () => {
    const { list, remove } = await shortList(8, 6)
    remove(1, 2, 3, 4, 5, 6)
    await settled()
    expect(ids(list)).toEqual([7, 8])
    remove(7, 8)
    expect(list.empty).toBe(true)
  })

  it('starts anew with all that is there', async () => {
    const { list, remove } = await shortList(14, 6)
    await list.more()
    remove(1, 2, 3, 4, 5, 6, 7)
    await list.restart()
    await list.more()
    expect(ids(list)).toEqual(range(8, 14))
  })
})

it.each<[string, PagedReply, number[], string]>([
  ['paging beside the rows', page(1, 2, 1), [1], 'more'],
  ['paging in meta', { data: rows(1), meta: { current_page: 2, last_page: 2 } }, [1], 'end'],
  ['paging at the top, as texts', { data: rows(1), ...JSON.parse('{"current_page":"9","last_page":"10"}') }, [1], 'more'],
  ['no paging, a full page', { data: rows(1, 2) }, [1, 2], 'more'],
  ['no paging, a short page', { data: rows(1) }, [1], 'end'],
  ['an empty list in place of the page', { data: [] }, [], 'end'],
  ['no data', { code: 0 }, [], 'end'],
])('reads a reply with %s', async (_, body, expected, state) => {
  const { calls, load } = slowServer()
  const list = usePagedList(load, { limit: 2 })
  await calls[0]!.answer(body)
  expect([ids(list), list.state, list.empty]).toEqual([expected, state, expected.length === 0])
})

it('takes nothing more once its page is closed', async () => {
  const { calls, load } = slowServer()
  const scope = effectScope()
  const list = scope.run(() => usePagedList(load))!
  scope.stop()
  await calls[0]!.answer({ code: 1, message: '迟到' })
  expect(list.state).toBe('loading')
})

it('knows the type of its rows from the endpoint', () => {
  const reply =
    <Body>() =>
    async (): Promise<HttpReply<Body>> => ({ data: {} as Body, header: {}, errMsg: '' })
  expectTypeOf(usePagedList(reply<PagedInside<Row>>()).rows).toEqualTypeOf<Row[]>()
  expectTypeOf(usePagedList(reply<PagedWithMeta<Row>>()).rows).toEqualTypeOf<Row[]>()
  expectTypeOf(usePagedList(reply<PagedOnTop<Row>>()).rows).toEqualTypeOf<Row[]>()
})
