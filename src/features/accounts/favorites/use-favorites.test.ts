/*
 * Checks that useFavorites takes a row away only when the answer shows it is no longer kept, and
 * that cardOf tells goods off the shelf from deleted ones. Treatments and services answer in
 * different shapes, with data.favorite for the one and data.isfavorite for the other. The removal
 * tests let the first load settle, since there are no rows before it.
 */
import { expect, it, vi } from 'vitest'
import { getGoodsFavoriteList, saveGoodsFavorite } from '@/api/goods'
import { goodsfavorite } from '@/api/local-shop'
import type { FavoriteGoods } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { cardOf, useFavorites } from './use-favorites'

vi.mock('@/api/goods')
vi.mock('@/api/local-shop')
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))
vi.mock('@/shared/loading/on-return')

const settled = () => new Promise((resolve) => setTimeout(resolve))
const answers = (body: object) => (async () => ({ data: body })) as never

/**
 * Both have id 7 and differ in favorite_type, so a removal that compared ids alone would take both
 * rows.
 */
const treatment: FavoriteGoods = { id: 7, favorite_type: { value: 1, name: '医美' }, name: '光子嫩肤' }
const service: FavoriteGoods = { id: 7, favorite_type: { value: 2, name: '生美' }, name: '补水护理' }

// The last column is the message expected, undefined where none may appear. The treatment's
// success repeats the server's words; the service's answer has none, so the words come from the
// client.
it.each<[string, FavoriteGoods, object, boolean, string | undefined]>([
  ['a treatment', treatment, { code: 0, message: '已取消收藏' }, true, '已取消收藏'],
  ['a treatment that is still kept', treatment, { code: 0, message: '收藏成功', data: { favorite: 1 } }, false, undefined],
  ['a refused treatment', treatment, { code: 1, message: '操作太频繁' }, false, '操作太频繁'],
  ['a service', service, { code: 0, data: { isfavorite: 0 } }, true, '取消收藏成功'],
  ['a service that is still kept', service, { code: 0, data: { isfavorite: 1 } }, false, undefined],
  ['a refused service', service, { code: 1, message: '操作太频繁' }, false, '操作太频繁'],
])('removes %s only when it is gone', async (_, favorite, answer, gone, told) => {
  // Without this, lastCall would still hold the message of the case before, and the cases that
  // expect none would fail.
  vi.mocked(msg).mockClear()
  vi.mocked(getGoodsFavoriteList).mockImplementation(answers({ code: 0, data: [treatment, service], meta: { current_page: 1, last_page: 1 } }))
  vi.mocked(saveGoodsFavorite).mockImplementation(answers(answer))
  vi.mocked(goodsfavorite).mockImplementation(answers(answer))
  const removed = vi.fn()
  const { list, removeOne } = useFavorites(removed)
  await settled()
  await removeOne(favorite)
  // Number turns the expectation into a count: one call when the row is gone, none otherwise.
  expect(removed.mock.calls.length).toBe(Number(gone))
  // The other one has the same id
  expect(list.rows).toEqual(gone ? [treatment, service].filter((other) => other !== favorite) : [treatment, service])
  expect(vi.mocked(msg).mock.lastCall?.[0]).toBe(told)
})

it('removes what was taken back on its own page, although the first tap keeps it anew', async () => {
  vi.mocked(getGoodsFavoriteList).mockImplementation(answers({ code: 0, data: [service], meta: { current_page: 1, last_page: 1 } }))
  // Stands for the server's state, which each call flips. It starts at 0, not kept, while the list
  // still shows the row: the first call makes it 1, so removeOne needs a second to get back to 0.
  let isfavorite = 0
  vi.mocked(goodsfavorite).mockImplementation((async () => ({ data: { code: 0, data: { isfavorite: (isfavorite = 1 - isfavorite) } } })) as never)
  const { list, removeOne } = useFavorites(() => {})
  await settled()
  await removeOne(service)
  expect([list.rows, isfavorite]).toEqual([[], 0])
})

// Deletion outranks the shelf: with is_sale 0 and is_deleted 1 the card is deleted and not also
// off the shelf.
it.each([
  [{ is_sale: 0 }, { offShelf: true, deleted: false }],
  [
    { is_sale: 0, is_deleted: 1 },
    { offShelf: false, deleted: true },
  ],
  [
    { is_sale: 1, is_deleted: 0 },
    { offShelf: false, deleted: false },
  ],
])('tells %o apart', (state, told) => {
  expect(cardOf({ ...treatment, ...state })).toMatchObject(told)
})
