import { beforeEach, expect, it, vi } from 'vitest'
import { nearby } from '@/api/home'
import { currentPosition } from '@/phone/location'
import { storeLocation } from '@/shared/location/record'
import { useNearbyMap } from './use-nearby-map'

vi.mock('@/api/home', () => ({ nearby: vi.fn() }))
vi.mock('@/phone/location', () => ({ currentPosition: vi.fn() }))

type Reply = Awaited<ReturnType<typeof nearby>>
const found = (...names: string[]) => ({ data: { data: names.map((name) => ({ name })), total: names.length } }) as unknown as Reply
const settle = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  localStorage.clear()
  vi.mocked(nearby).mockReset().mockResolvedValue(found('澜屿白', '青丝隐'))
  vi.mocked(currentPosition).mockReset().mockResolvedValue({ latitude: 24.5, longitude: 118.1 })
})

it('asks the phone only when the chosen city has no position', async () => {
  storeLocation({ code: 350200, name: '厦门市', latitude: 24.4, longitude: 118 })
  useNearbyMap()
  expect(currentPosition).not.toHaveBeenCalled()
  expect(nearby).toHaveBeenCalledWith({ latitude: 24.4, longitude: 118, page: 1, per_page: 30 })

  storeLocation({ code: 350200, name: '厦门市' })
  const { total } = useNearbyMap()
  await settle()
  expect(nearby).toHaveBeenLastCalledWith({ latitude: 24.5, longitude: 118.1, page: 1, per_page: 30 })
  expect(total.value).toBe(2)
})

it('keeps what it shows when the phone does not tell where it is', async () => {
  const { clinics, chosen, state, locate } = useNearbyMap()
  await settle()
  chosen.value = 1
  vi.mocked(currentPosition).mockRejectedValue(new Error('没有定位权限'))
  await locate()
  expect([state.value, clinics.value.length, chosen.value]).toEqual(['lost', 2, 1])
})

it('shows the clinics of the latest place, whichever reply comes last', async () => {
  const { clinics, locate } = useNearbyMap()
  await settle()
  let answer: (reply: Reply) => void = () => {}
  vi.mocked(nearby).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const first = locate()
  await settle()
  vi.mocked(nearby).mockResolvedValue(found('新地点'))
  await locate()
  answer(found('旧地点'))
  await first
  expect(clinics.value.map(({ name }) => name)).toEqual(['新地点'])
})
