import { beforeEach, expect, it, vi } from 'vitest'
import { getDoctorList } from '@/api/doctor'
import { toast } from '@/runtime/feedback'
import { storeLocation } from '@/shared/location/record'
import { useDoctorDirectory } from './doctors'

vi.mock('@/api/doctor', () => ({ getDoctorList: vi.fn() }))

const settle = () => new Promise((resolve) => setTimeout(resolve))
const meta = { current_page: 1, last_page: 3 }

beforeEach(() => {
  localStorage.clear()
  toast.value = undefined
  vi.mocked(getDoctorList)
    .mockReset()
    .mockResolvedValue({ data: { data: [{ id: 1 }], meta } } as never)
})

it('ranks within the city and kind that were chosen, and returns to the usual order', async () => {
  storeLocation({ code: 350200, name: '厦门市', latitude: 24.5, longitude: 118.1 })
  const { filter, choose, restart } = useDoctorDirectory()
  await settle()
  const always = { is_area: 0, limit: 10, page: 1, latitude: 24.5, longitude: 118.1 }
  expect(getDoctorList).toHaveBeenLastCalledWith({ ...always, sort: 0, city_id: 350200 })

  filter.value = { sort: 2, nature: 5, city: { code: 0, name: '全部城市' } }
  restart()
  await settle()
  for (const [tab, sort] of [
    [1, 1],
    [3, 3],
    [0, 0],
  ] as const) {
    choose(tab)
    await settle()
    expect(getDoctorList).toHaveBeenLastCalledWith({ ...always, sort, nature: 5, city_id: 0 })
  }
})

it('lists doctors for a filter also while nobody knows where the phone is', async () => {
  const { list, unplaced, choose, restart } = useDoctorDirectory()
  await settle()
  expect([unplaced.value, toast.value?.title, vi.mocked(getDoctorList).mock.calls.length]).toEqual([true, '定位失败', 0])
  restart()
  await settle()
  await list.more()
  expect([unplaced.value, list.rows.length]).toEqual([false, 2])
  choose(1)
  await settle()
  expect([unplaced.value, list.rows.length]).toEqual([true, 0])
})
