/*
 * Tests the paged list against a server whose replies the test releases by hand, in the order it
 * likes. That makes late, failed and overlapping replies repeatable. A list asks for page 1 as
 * soon as it is made, so `calls[0]` is that first request, and later indexes follow the order of
 * asking, not of answering.
 */
import { beforeEach, expect, expectTypeOf, it, vi } from 'vitest'
import { effectScope } from 'vue'
import type { HttpReply, PagedInside, PagedOnTop, PagedWithMeta } from '@/api/request'
import { toast } from '@/runtime/feedback'
import { usePagedList, type PagedReply } from './use-paged-list'

interface Row {
  id: number
}

/** A server whose answers come when the test says so. */
function slowServer() {
  const calls: { page: number; answer: (body: PagedReply) => Promise<void>; fail: () => Promise<void> }[] = []
  const load = (page: number) =>
    new Promise<HttpReply<PagedInside<Row>>>((resolve, reject) => {
      // A timer fires only after the pending promise callbacks, so the list has taken in the
      // reply, or the failure, when `answer` or `fail` resolves.
      const settled = () => new Promise<void>((done) => setTimeout(done))
      calls.push({
        page,
        answer: (body) => {
          resolve({ statusCode: 200, data: body as PagedInside<Row>, header: {}, errMsg: '' })
          return settled()
        },
        fail: () => {
          reject({ errMsg: 'request:fail' })
          return settled()
        },
      })
    })
  return { calls, load }
}

const rows = (...ids: number[]) => ids.map((id) => ({ id }))
/**
 * Paging beside the rows, inside `data`: one of the three places where the list looks for it.
 */
const page = (current_page: number, last_page: number, ...ids: number[]) => ({ code: 0, data: { data: rows(...ids), current_page, last_page } })
const ids = (list: { rows: Row[] }) => list.rows.map(({ id }) => id)

// The list warns on the console about each failed request, which these tests provoke on purpose.
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}))

it('asks for one page at a time, in order, up to the last', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  // Does nothing, as the first page is still on its way.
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

it('takes only the rows of the latest start, whichever reply comes first', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  await calls[0]!.answer(page(1, 9, 1))
  void list.more()
  void list.restart()
  expect(ids(list)).toEqual([])

  await calls[2]!.answer(page(1, 9, 7))
  // This reply belongs to the start before `restart`. Its number no longer matches, so it changes
  // neither the rows nor the next page, which stays 2.
  await calls[1]!.answer(page(2, 9, 2))
  expect(ids(list)).toEqual([7])
  void list.more()
  expect(calls[3]!.page).toBe(2)
})

// The page number moves on only after a success, so both tries that follow ask for page 2 again.
it('asks for the same page again after a failure or a refusal, and keeps what is there', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  await calls[0]!.answer(page(1, 3, 1))
  void list.more()
  await calls[1]!.fail()
  expect([list.state, ids(list)]).toEqual(['failed', [1]])

  void list.more()
  await calls[2]!.answer({ status_code: 1, message: '请稍后再试' })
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
  // `refresh` has set the next page to 1 and the failure left it there. So `more` asks for page 1,
  // and rows that begin with page 1 replace the old ones instead of joining them.
  void list.more()
  await calls[2]!.answer(page(1, 1, 5))
  expect(ids(list)).toEqual([5])
})

it('brings back as many pages as there were, all at once', async () => {
  const { calls, load } = slowServer()
  const list = usePagedList(load)
  await calls[0]!.answer(page(1, 3, 1))
  void list.more()
  await calls[1]!.answer(page(2, 3, 2))
  void list.reload()
  await calls[2]!.answer(page(1, 3, 5))
  // The two pages are fetched one after the other and gathered aside; the old rows stay until the
  // second is there.
  expect(ids(list)).toEqual([1, 2])
  await calls[3]!.answer(page(2, 3, 6))
  expect([list.state, ids(list)]).toEqual(['more', [5, 6]])
  void list.more()
  expect(calls.map((call) => call.page)).toEqual([1, 2, 1, 2, 3])
})

// With a limit of 2, a reply without paging ends the list when it has fewer than two rows. Where
// paging is found, the limit does not count: one row on page 1 of 2 still leaves more to come.
it.each<[string, PagedReply, number[], string]>([
  ['paging beside the rows', page(1, 2, 1), [1], 'more'],
  ['paging in meta', { data: rows(1), meta: { current_page: 2, last_page: 2 } }, [1], 'end'],
  ['paging at the top, as texts', { data: rows(1), ...JSON.parse('{"current_page":"9","last_page":"10"}') }, [1], 'more'],
  ['no paging, a full page', { data: rows(1, 2) }, [1, 2], 'more'],
  ['no paging, a short page', { data: rows(1) }, [1], 'end'],
  ['an empty list in place of the page', { data: [] }, [], 'end'],
  ['no data', { code: 0 }, [], 'end'],
  ['two markers of which one is not used', { code: 200, status_code: 0, data: rows(1) }, [1], 'end'],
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
  // Stopping the scope raises the start number, so the late refusal is dropped before it can set
  // `failed`.
  scope.stop()
  await calls[0]!.answer({ code: 1, message: '迟到' })
  expect(list.state).toBe('loading')
})

// Only the type checker tests this: `expectTypeOf` compares nothing at run time, so the empty
// bodies do not matter.
it('knows the type of its rows from the endpoint', () => {
  const reply = <Body>() => async (): Promise<HttpReply<Body>> => ({ data: {} as Body, header: {}, errMsg: '' })
  expectTypeOf(usePagedList(reply<PagedInside<Row>>()).rows).toEqualTypeOf<Row[]>()
  expectTypeOf(usePagedList(reply<PagedWithMeta<Row>>()).rows).toEqualTypeOf<Row[]>()
  expectTypeOf(usePagedList(reply<PagedOnTop<Row>>()).rows).toEqualTypeOf<Row[]>()
})
