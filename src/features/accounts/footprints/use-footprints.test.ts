import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { getMyFootmarks } from '@/api/home'
import { byDay, footprintsIn, useFootprints } from './use-footprints'

vi.mock('@/api/home')
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))
vi.mock('@/shared/loading/on-return')

beforeEach(() => setActivePinia(createPinia()))

const settled = () => new Promise((resolve) => setTimeout(resolve))
const named = (pages: (Record<string, number[]> | [])[]) => byDay(pages.flatMap((page) => footprintsIn(page))).map(({ name, entries }) => [name, entries])

it.each<[string, (Record<string, number[]> | [])[], [string, number[]][]]>([
  [
    'one header for a day that two pages share, new days last',
    [
      { '5月20日': [1, 2], '5月19日': [3] },
      { '5月19日': [4], '5月18日': [5] },
    ],
    [
      ['5月20日', [1, 2]],
      ['5月19日', [3, 4]],
      ['5月18日', [5]],
    ],
  ],
  [
    'a day that comes back later',
    [{ b: [1], a: [2] }, { b: [3] }],
    [
      ['b', [1, 3]],
      ['a', [2]],
    ],
  ],
  [
    'days that look like numbers',
    [JSON.parse('{"20260520":[1],"20260519":[2]}') as Record<string, number[]>, { '20260518': [3] }],
    [
      ['20260520', [1]],
      ['20260519', [2]],
      ['20260518', [3]],
    ],
  ],
  ['empty pages, which come as lists', [{ a: [1] }, [], []], [['a', [1]]]],
])('%s', (_, pages, days) => {
  expect(named(pages)).toEqual(days)
})

it('keeps the rows in sight when a later page comes without data, and ends', async () => {
  const bodies = [{ code: 0, data: { data: { a: [{ id: 1 }] }, current_page: 1, last_page: 3 } }, { code: 0 }]
  vi.mocked(getMyFootmarks).mockImplementation((async () => ({ statusCode: 200, data: bodies.shift() })) as never)
  const list = useFootprints(() => ({ type: 8 }))
  await settled()
  expect(list.state).toBe('more')
  await list.more()
  expect([list.rows, list.state, list.empty]).toEqual([[{ name: 'a', entries: [{ id: 1 }] }], 'end', false])
  await list.more()
  expect(getMyFootmarks).toHaveBeenCalledTimes(2)
})
