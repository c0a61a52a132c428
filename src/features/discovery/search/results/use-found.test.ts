import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import type { Search } from './tabs'
import { useFound } from './use-found'

const { phone, getSearchList } = vi.hoisted(() => {
  const phone = { city: 350200 }
  type Query = { city_id: number; keyword: string; page: number }
  return {
    phone,
    getSearchList: vi.fn(async (query: Query) => {
      const { city_id, keyword, page } = query
      return { data: { data: [{ id: `${keyword} ${city_id} ${page}` }], meta: { current_page: page, last_page: 3 } } }
    }),
  }
})
vi.mock('@/api/home', () => ({ getSearchList }))
vi.mock('@/api/request', () => ({ cityInUse: () => phone.city }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ scrollTo: () => {} }) }))
beforeEach(() => void getSearchList.mockClear())

it('keeps to one city until another one is chosen, and to the latest search', async () => {
  const search = shallowRef<Search>({ word: '光子', tab: 1 })
  const filter: { type: number; city_id?: number } = { type: 1 }
  const { list, start } = useFound(
    () => search.value,
    () => filter,
  )
  const shows = (ids: string[]) => vi.waitFor(() => expect(list.rows.map((row) => (row as { id: string }).id)).toEqual(ids))

  await shows(['光子 350200 1'])
  phone.city = 310100
  await list.more()
  await shows(['光子 350200 1', '光子 350200 2'])

  search.value = { word: '水', tab: 1 }
  await nextTick()
  expect(list.rows).toEqual([])
  search.value = { word: '水光', tab: 1 }
  await shows(['水光 350200 1'])

  filter.city_id = 110100
  start()
  await shows(['水光 110100 1'])
})
