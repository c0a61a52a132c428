import { beforeEach, expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { LocationRecord } from '@/shared/location/record'
import { useFeed } from './use-feed'

const { goodsCategorys, primecompanyGoods, move } = vi.hoisted(() => ({
  goodsCategorys: vi.fn(),
  primecompanyGoods: vi.fn(),
  move: {} as { to: (next: LocationRecord) => void },
}))
vi.mock('@/api/home', () => ({ goodsCategorys, primecompanyGoods }))
vi.mock('@/runtime/page', () => ({ onShow: () => {}, usePage: () => ({ scrollTo: () => {}, scroller: () => null }) }))
vi.mock('@/shared/location/use-location', async () => {
  const { shallowRef: create } = await import('vue')
  return {
    useLocation: ({ onCityChange }: { onCityChange: () => void }) => {
      const location = create<LocationRecord>()
      move.to = (next) => {
        location.value = next
        onCityChange()
      }
      return { location, locating: create(false) }
    },
  }
})

const page = (name: string) => ({ data: { code: 0, data: { data: [{ company: { name } }], current_page: 1, last_page: 1 } } })

beforeEach(() => {
  vi.resetAllMocks()
  goodsCategorys.mockResolvedValue({ data: { code: 0, data: [{ id: 17, name: '口腔' }] } })
  primecompanyGoods.mockResolvedValue(page('厦门'))
})

it('starts another city with all its merchants, whatever was chosen in the former one', async () => {
  const { tabs, current, list, changeNav } = useFeed(shallowRef(null))
  move.to({ code: 350200, name: '厦门', latitude: 24.5, longitude: 118.1 })
  await vi.waitFor(() => expect(list.state).toBe('end'))
  expect(primecompanyGoods).toHaveBeenLastCalledWith({
    is_recom: 1,
    sort: 0,
    page: 1,
    limit: 20,
    catalog_id: 0,
    city_id: 350200,
    show_area: 1,
    latitude: 24.5,
    longitude: 118.1,
  })
  expect(tabs.value.map(({ id }) => id)).toEqual([0, 17])

  changeNav({ id: 17, name: '口腔' })
  expect(primecompanyGoods).toHaveBeenLastCalledWith(expect.objectContaining({ catalog_id: 17, page: 1 }))
  move.to({ code: 0, name: '全部城市' })
  expect(current.value).toBe(0)
  expect(primecompanyGoods).toHaveBeenLastCalledWith({ is_recom: 1, sort: 0, page: 1, limit: 20, catalog_id: 0, city_id: 0, show_area: 1 })
})
