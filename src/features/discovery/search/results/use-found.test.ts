/*
 * Runs `useFound` against a mocked search whose row ids spell out keyword, city and page. '水光
 * 310100 1' thus tells which query brought the row, and the expectations can follow the city and
 * the word through paging and restarts.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import { queryOf } from '@/shared/filters/query-of'
import { currentCity, storeLocation } from '@/shared/location/record'
import type { Search } from './tabs'
import { useFound } from './use-found'

/**
 * Vitest lifts `vi.mock` above the imports, so the function that its factory uses has to be
 * hoisted as well.
 */
const { getSearchList } = vi.hoisted(() => ({
  getSearchList: vi.fn(async ({ city_id, keyword, page }: { city_id: number; keyword: string; page: number }) => ({
    data: { data: [{ id: `${keyword} ${city_id} ${page}` }], meta: { current_page: page, last_page: 3 } },
  })),
}))
vi.mock('@/api/home', () => ({ getSearchList }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ scrollTo: () => {} }) }))
beforeEach(() => localStorage.clear())

it('finds in the city that its bar names, and for the latest search', async () => {
  const search = shallowRef<Search>({ word: '光子', tab: 1 })
  const filter = { type: 1 as const, city: currentCity() }
  expect(filter.city.name).toBe('全部城市')
  const { list, start } = useFound(
    () => search.value,
    () => queryOf(filter),
  )
  const shows = (ids: string[]) => vi.waitFor(() => expect(list.rows.map((row) => (row as { id: string }).id)).toEqual(ids))

  await shows(['光子 0 1'])
  // The stored city changes while the list is on show. Page 2 must still ask for city 0, because
  // `fields` reads the filter and that holds the city it was made with.
  storeLocation({ code: 310100, name: '上海市' })
  await list.more()
  await shows(['光子 0 1', '光子 0 2'])

  // The rows go as soon as the watcher has run, before any reply to the new word.
  search.value = { word: '水', tab: 1 }
  await nextTick()
  expect(list.rows).toEqual([])
  search.value = { word: '水光', tab: 1 }
  await shows(['水光 0 1'])

  // The filter is a plain object that no watcher sees, so `start` has to be called by hand to ask
  // anew.
  filter.city = currentCity()
  start()
  await shows(['水光 310100 1'])
})
