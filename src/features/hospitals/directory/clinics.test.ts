import { beforeEach, expect, it, vi } from 'vitest'
import { companyList, rankingList } from '@/api/hospital'
import { toast } from '@/runtime/feedback'
import { storeLocation } from '@/shared/location/record'
import { useClinicDirectory } from './clinics'

vi.mock('@/api/hospital', () => ({ companyList: vi.fn(), rankingList: vi.fn() }))

const settle = () => new Promise((resolve) => setTimeout(resolve))
const answer = (...ids: number[]) => ({ data: { data: ids.map((id) => ({ id })) } }) as never

beforeEach(() => {
  localStorage.clear()
  toast.value = undefined
  vi.mocked(companyList).mockReset().mockResolvedValue(answer(1, 2))
  vi.mocked(rankingList).mockReset().mockResolvedValue(answer(3))
})

it('asks for nothing before the city is known or chosen', async () => {
  const { filter, list, unplaced, choose, restart } = useClinicDirectory()
  await settle()
  expect([unplaced.value, toast.value?.title]).toEqual([true, '定位失败'])
  choose(4)
  await settle()
  expect(companyList).not.toHaveBeenCalled()
  expect(rankingList).not.toHaveBeenCalled()

  choose(3)
  filter.value = { sort: 0, city: { code: 110100, name: '北京市' } }
  restart()
  await settle()
  expect([unplaced.value, list.rows.length]).toEqual([false, 2])
})

it('keeps the filter of all clinics across the rankings, which know nothing of it', async () => {
  const place = { latitude: 24.5, longitude: 118.1 }
  storeLocation({ code: 350200, name: '厦门市', ...place })
  const { filter, list, choose } = useClinicDirectory()
  await settle()
  expect(companyList).toHaveBeenLastCalledWith({ sort: 0, nature: 0, city_id: 350200, ...place, is_area: 0, page: 1, limit: 10 })

  filter.value = { sort: 2, nature: 5, city: { code: 110100, name: '北京市' } }
  await list.more()
  choose(4)
  await settle()
  expect(rankingList).toHaveBeenLastCalledWith({ sort: 4, page: 1, limit: 10, ...place })
  expect(list.rows).toEqual([{ id: 3 }])

  choose(3)
  await settle()
  expect(companyList).toHaveBeenLastCalledWith({ sort: 2, nature: 5, city_id: 110100, ...place, is_area: 0, page: 1, limit: 10 })
  expect(list.rows).toEqual([{ id: 1 }, { id: 2 }])
})

it('says once that nothing more comes', async () => {
  storeLocation({ code: 350200, name: '厦门市' })
  const { list } = useClinicDirectory()
  await settle()
  vi.mocked(companyList).mockResolvedValue(answer())
  await list.more()
  expect([list.state, list.rows.length, toast.value?.title]).toEqual(['end', 2, '没有更多数据了'])
  await list.more()
  expect(companyList).toHaveBeenCalledTimes(2)
})
