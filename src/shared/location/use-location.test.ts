import { beforeEach, expect, it, vi } from 'vitest'
import { chooseCity, forgetLocation, storeLocation, type LocationRecord } from './record'
import { useLocation } from './use-location'

const { hooks, locate, setButton } = vi.hoisted(() => ({ hooks: { show: async () => {} }, locate: vi.fn(), setButton: vi.fn() }))
vi.mock('@/runtime/page', () => ({
  usePage: () => ({ setButton }),
  onShow: (listener: () => Promise<void>) => (hooks.show = listener),
}))
vi.mock('@/runtime/navigation', () => ({ push: vi.fn() }))
vi.mock('./locate', () => ({ locate }))

const onCityChange = vi.fn()

beforeEach(() => {
  localStorage.clear()
  onCityChange.mockReset()
  useLocation({ onCityChange })
})

it('tells of a city when its code changes, not whenever the page shows', async () => {
  chooseCity({ id: 1, code: 350200, name: '厦门市' })
  await hooks.show()
  expect(setButton).toHaveBeenLastCalledWith(0, { text: '厦门' })

  // The same city, as another reply writes it
  chooseCity({ id: 1, code: '350200', name: '厦门市' })
  await hooks.show()
  expect(onCityChange).toHaveBeenCalledTimes(1)

  storeLocation({ code: 0, name: '全部城市' })
  await hooks.show()
  expect(onCityChange).toHaveBeenCalledTimes(2)
  expect(onCityChange).toHaveBeenLastCalledWith({ code: 0, name: '全部城市' })
})

it('locates the phone while no city is stored', async () => {
  forgetLocation()
  locate.mockResolvedValue({ code: 0, name: '全部城市' })
  await hooks.show()
  expect(setButton).toHaveBeenLastCalledWith(0, { text: '全部城市' })
  expect(onCityChange).toHaveBeenCalledTimes(1)
})

it('waits no longer for the phone once a city was chosen by hand', async () => {
  let answer!: (found: LocationRecord) => void
  locate.mockReturnValue(new Promise<LocationRecord>((resolve) => (answer = resolve)))
  const { location, locating } = useLocation()
  const search = hooks.show()
  expect(locating.value).toBe(true)

  chooseCity({ id: 2, code: 310100, name: '上海市' })
  await hooks.show()
  expect(locating.value).toBe(false)
  answer({ code: 310100, name: '上海市' })
  await search
  expect(location.value?.name).toBe('上海')
  expect(setButton).toHaveBeenLastCalledWith(0, { text: '上海' })
})
