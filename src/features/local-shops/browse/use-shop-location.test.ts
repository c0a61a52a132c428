import { beforeEach, expect, it, vi } from 'vitest'
import { readLocation, storeLocation } from '@/shared/location/record'
import { useShopLocation } from './use-shop-location'

const mocks = vi.hoisted(() => ({
  getRegeo: vi.fn(),
  currentPosition: vi.fn(),
  confirm: vi.fn(),
  askForPosition: vi.fn(),
  openAppSettings: vi.fn(),
  deviceInfo: vi.fn(),
  shown: { value: true },
}))
vi.mock('@/api/area', () => ({ getRegeo: mocks.getRegeo }))
vi.mock('@/phone/location', () => ({ currentPosition: mocks.currentPosition }))
vi.mock('@/phone/device', () => ({ deviceInfo: mocks.deviceInfo }))
vi.mock('@/phone/permission', () => ({ askForPosition: mocks.askForPosition }))
vi.mock('@/phone/settings', () => ({ openAppSettings: mocks.openAppSettings }))
vi.mock('@/runtime/feedback', () => ({ confirm: mocks.confirm }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown: mocks.shown }) }))

const fix = { longitude: 87.6, latitude: 43.8 }
const moved = vi.fn()

beforeEach(() => {
  localStorage.clear()
  vi.resetAllMocks()
  mocks.shown.value = true
  mocks.currentPosition.mockResolvedValue(fix)
  mocks.getRegeo.mockResolvedValue({ data: { data: { code: 650100, name: '乌鲁木齐市', longitude: 1, latitude: 1 } } })
  mocks.confirm.mockResolvedValue(true)
  mocks.deviceInfo.mockReturnValue({ platform: 'android' })
})

it('stores the city under its whole name, with the place of the phone, and tells the page', async () => {
  const { position } = useShopLocation(moved)
  expect(position()).toEqual({})
  await vi.waitFor(() => expect(moved).toHaveBeenCalledOnce())
  expect(readLocation()).toEqual({ code: 650100, name: '乌鲁木齐市', ...fix })
  expect(position()).toEqual({ lng: fix.longitude, lat: fix.latitude })
})

it('goes on with all cities where none lies, and locates again when asked', async () => {
  mocks.getRegeo.mockResolvedValueOnce({ data: { data: null } })
  const { getLocation, readStored } = useShopLocation(moved)
  await getLocation()
  expect(readLocation()).toEqual({ code: 0, name: '全部城市' })
  expect(moved).not.toHaveBeenCalled()
  expect(readStored()).toBe(false)
  await getLocation()
  expect(readStored()).toBe(true)
})

it('takes up a city that was chosen elsewhere, once', () => {
  storeLocation({ code: 350200, name: '厦门市' })
  const { readStored } = useShopLocation(moved)
  expect(readStored()).toBe(true)
  expect(moved).not.toHaveBeenCalled()
  storeLocation({ code: 310100, name: '上海市' })
  readStored()
  readStored()
  expect(moved).toHaveBeenCalledOnce()
})

it.each([
  ['the settings where Android asks no more', 'android', 'blocked', true],
  ['no settings when Android asked and was refused', 'android', 'denied', false],
  ['the settings on an iPhone', 'ios', undefined, true],
])('keeps what was stored without a position, and opens %s', async (_, platform, answer, opens) => {
  storeLocation({ code: 0, name: '全部城市' })
  mocks.currentPosition.mockRejectedValue(new Error('没有定位权限'))
  mocks.deviceInfo.mockReturnValue({ platform })
  mocks.askForPosition.mockResolvedValue(answer)
  await useShopLocation(moved).getLocation()
  expect(mocks.confirm).toHaveBeenCalledOnce()
  expect(mocks.openAppSettings).toHaveBeenCalledTimes(opens ? 1 : 0)
  expect(readLocation()).toEqual({ code: 0, name: '全部城市' })
  expect(moved).not.toHaveBeenCalled()
})

it('says nothing to somebody who has gone on to another page', async () => {
  mocks.currentPosition.mockRejectedValue(new Error('没有定位权限'))
  const { getLocation } = useShopLocation(moved)
  mocks.shown.value = false
  await getLocation()
  expect(mocks.confirm).not.toHaveBeenCalled()
})
