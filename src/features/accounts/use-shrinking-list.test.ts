import { expect, it, vi } from 'vitest'
import { useShrinkingList } from './use-shrinking-list'

vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))

const settled = () => new Promise((resolve) => setTimeout(resolve))

/** A server that pages what is left of these numbers. */
function numbers(count: number, limit: number, tellsLastPage: boolean) {
  let left = Array.from({ length: count }, (_, index) => index + 1)
  const asked: number[] = []
  const load = async (page: number) => {
    asked.push(page)
    const data = left.slice((page - 1) * limit, page * limit)
    const meta = tellsLastPage ? { meta: { current_page: page, last_page: Math.max(Math.ceil(left.length / limit), 1) } } : {}
    return { statusCode: 200, data: { code: 0, data, ...meta }, header: {}, errMsg: '' }
  }
  const { list, remove } = useShrinkingList(load, { limit, rowsOf: ({ data }) => data, keyOf: String })
  const removeAll = (gone: number[]) => {
    left = left.filter((number) => !gone.includes(number))
    remove(gone)
  }
  return { list, asked, remove: removeAll }
}

it.each([true, false])('shows every row once, whatever was removed between two pages (last page told: %s)', async (told) => {
  const { list, asked, remove } = numbers(20, 6, told)
  await settled()
  await list.more()
  remove([2, 3, 5, 7, 8, 9, 12])
  while (list.state === 'more') await list.more()
  expect(list.rows).toEqual([1, 4, 6, 10, 11, 13, 14, 15, 16, 17, 18, 19, 20])
  expect(asked).toEqual([1, 2, 1, 2, 3])
})

it('brings nothing back with a page that was on its way', async () => {
  const { list, remove } = numbers(20, 6, true)
  await settled()
  remove([1])
  const more = list.more()
  remove([2])
  await more
  expect(list.rows).toEqual([3, 4, 5, 6, 7])
})

it('goes on by itself when everything in sight was removed', async () => {
  const { list, remove } = numbers(8, 6, false)
  await settled()
  remove([1, 2, 3, 4, 5, 6])
  await settled()
  expect(list.rows).toEqual([7, 8])
  remove([7, 8])
  expect(list.empty).toBe(true)
})

it('ends with a full page only after an empty one', async () => {
  const { list, asked } = numbers(6, 6, false)
  await settled()
  expect(list.state).toBe('more')
  await list.more()
  expect([list.state, list.rows.length, asked]).toEqual(['end', 6, [1, 2]])
})

it('starts anew with all that is there, whatever was removed before', async () => {
  const { list, remove } = numbers(14, 6, true)
  await settled()
  await list.more()
  remove([1, 2, 3, 4, 5, 6, 7])
  await list.restart()
  await list.more()
  expect(list.rows).toEqual([8, 9, 10, 11, 12, 13, 14])
})
