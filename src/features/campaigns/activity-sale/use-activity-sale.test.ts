import { effectScope, ref } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import { getActitiveCityProjectData, getActitiveData, getActitiveProductData } from '@/api/goods'
import { useActivitySale } from './use-activity-sale'

vi.mock('@/api/goods', () => ({ getActitiveCityProjectData: vi.fn(), getActitiveData: vi.fn(), getActitiveProductData: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ query: { id: '7' }, setTitle: () => {}, shown: ref(true) }) }))

const settle = () => new Promise((resolve) => setTimeout(resolve))
const header = (change: object = {}) =>
  ({ data: { code: 0, data: { activity_table: [{ type: '1' }, { type: '2' }], activity_info: {}, activity_success: true, ...change } } }) as never
const opened = async () => {
  const sale = effectScope().run(useActivitySale)!
  await settle()
  return sale
}
const asked = () => vi.mocked(getActitiveProductData).mock.lastCall?.[0]

beforeEach(() => {
  vi.mocked(getActitiveData).mockReset().mockResolvedValue(header())
  vi.mocked(getActitiveCityProjectData)
    .mockReset()
    .mockResolvedValue({ data: { code: 0, data: { citys: [], projects: [] } } } as never)
  vi.mocked(getActitiveProductData)
    .mockReset()
    .mockResolvedValue({ data: { code: 0, data: { data: [{ id: 1 }], current_page: 1, last_page: 1 } } } as never)
})

it('shows the goods of the tab that is marked, whatever the first one is called', async () => {
  vi.mocked(getActitiveData).mockResolvedValue(header({ activity_table: [{ type: '3' }] }))
  const { searchData } = await opened()
  expect([searchData.type, asked()]).toEqual(['3', { activity_id: '7', type: '3', city_id: 0, project_id: 0, sort: 1, limit: 20, page: 1 }])
})

it('keeps the city from tab to tab, but neither project nor order; a visit to the goods changes nothing', async () => {
  const { changeSort, changeTab, list } = await opened()
  changeSort({ city_id: 350100, project_id: 4, sort: 3 })
  await settle()
  changeTab('2')
  await settle()
  expect(asked()).toMatchObject({ type: '2', city_id: 350100, project_id: 0, sort: 1 })

  changeSort({ project_id: 5 })
  await settle()
  await list.reload()
  await settle()
  expect(asked()).toMatchObject({ type: '2', city_id: 350100, project_id: 5 })
  await opened()
  expect(asked()).toMatchObject({ type: '1', city_id: 0 })
})

it('says that it is over each time it hears so', async () => {
  vi.mocked(getActitiveData).mockImplementation(async () => header({ activity_success: false }))
  const { ended, activeShow, header: record } = await opened()
  expect([ended.value, activeShow.value]).toEqual([true, true])
  activeShow.value = false
  await record.load()
  await settle()
  expect(activeShow.value).toBe(true)
})
