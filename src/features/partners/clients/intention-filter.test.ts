/*
 * Checks the filter on a single intention and the gathering of all pages into one. The filter
 * cases start from `noFilter` and change only what they name; the paging cases use a fake `ask`
 * that answers from an array.
 */
import { expect, it } from 'vitest'
import type { IntentionOrder } from '@/api/types/partner'
import { everyPage, isAsked, noFilter } from './intention-filter'

const order = {
  id: 1,
  name: '罗汀',
  telphone: '13800138199',
  intention_project: '水光注射',
  created_at: '2026-05-20 10:00',
  follow_status: '新单',
} as IntentionOrder

// A start of the 21st with an end of the 19th is swapped, so the 20th lies within. '8199' is found
// as a part of the number.
it.each([
  [{}, true],
  [{ state: '新单', name: '罗', telphone: '8199' }, true],
  [{ state: '成交' }, false],
  [{ name: '温青' }, false],
  [{ start: '2026-05-20', end: '2026-05-20' }, true],
  [{ start: '2026-05-21', end: '2026-05-19' }, true],
  [{ start: '2026-05-21' }, false],
  [{ end: '2026-05-19' }, false],
])('looking for %j finds the intention: %s', (filter, found) => expect(isAsked(order, { ...noFilter(), ...filter })).toBe(found))

it('leaves out what says nothing of what is looked for', () => {
  // An empty day passes an empty start, but fails as soon as an end is set.
  const blank = { id: 2, name: null, telphone: null, created_at: null, intention_project: null } as unknown as IntentionOrder
  expect(isAsked(blank, noFilter())).toBe(true)
  expect(isAsked(blank, { ...noFilter(), end: '2026-05-20' })).toBe(false)
  expect(isAsked(blank, { ...noFilter(), name: '罗' })).toBe(false)
})

it('keeps what was found when a later page comes empty, and tells what the server refuses', async () => {
  // The empty third page stops the loop, so the fourth is never asked for, yet `current_page`
  // still reads 4.
  const pages = [[order], [order], [], [order]]
  const ask = async (page: number) => ({ statusCode: 200, data: { code: 0, data: pages[page - 1], current_page: page, last_page: 4 } }) as never
  expect((await everyPage(ask)).data).toMatchObject({ data: [order, order], current_page: 4, last_page: 4 })
  const refusal = { data: { code: 1, message: '无权查看' } } as never
  expect(await everyPage(async (page) => (page === 2 ? refusal : ask(page)))).toBe(refusal)
})
