import { beforeEach, expect, it, vi } from 'vitest'
import { locate } from './locate'
import { chooseCity, forgetLocation, readLocation, shortenName } from './record'

const { getRegeo, currentPosition } = vi.hoisted(() => ({ getRegeo: vi.fn(), currentPosition: vi.fn() }))
vi.mock('@/api/area', () => ({ getRegeo }))
vi.mock('@/phone/location', () => ({ currentPosition }))

const fix = { longitude: 118.09, latitude: 24.48 }
const allCities = { code: 0, name: '全部城市' }

beforeEach(() => {
  localStorage.clear()
  currentPosition.mockReset().mockResolvedValue(fix)
  getRegeo.mockResolvedValue({ data: { data: { id: 1, code: 350200, name: '厦门市' } } })
})

it.each([
  ['厦门市', '厦门'],
  ['乌鲁木齐市', '乌鲁...'],
  ['乌鲁...', '乌鲁...'],
  ['张家界', '张家...'],
  ['全部城市', '全部城市'],
  ['上海', '上海'],
])('shortens %s to %s', (name, short) => {
  expect(shortenName(name)).toBe(short)
})

it('stores the city of the position', async () => {
  expect(await locate()).toMatchObject({ code: 350200, name: '厦门', ...fix })
  expect(getRegeo).toHaveBeenCalledWith({ location: '118.09,24.48' })
  expect(readLocation()).toMatchObject({ code: 350200, name: '厦门', ...fix })
})

it.each([
  ['the position is refused', () => currentPosition.mockRejectedValue(new Error('没有定位权限'))],
  ['no city lies there', () => getRegeo.mockResolvedValue({ data: { data: null } })],
])('takes all cities when %s', async (_, fail) => {
  fail()
  expect(await locate()).toEqual(allCities)
  expect(readLocation()).toEqual(allCities)
})

it('shows all cities while the server does not answer, but keeps asking', async () => {
  getRegeo.mockRejectedValueOnce({ data: '' })
  expect(await locate()).toEqual(allCities)
  expect(readLocation()).toBeUndefined()
  expect(await locate()).toMatchObject({ code: 350200 })
})

it('keeps a city that was chosen while the phone was still being located', async () => {
  let answer!: (position: typeof fix) => void
  currentPosition.mockReturnValue(new Promise<typeof fix>((resolve) => (answer = resolve)))
  forgetLocation()
  const located = locate()
  chooseCity({ id: 2, code: 310100, name: '上海市' })
  answer(fix)
  expect(await located).toEqual({ code: 310100, name: '上海市' })
  expect(readLocation()).toEqual({ code: 310100, name: '上海市' })
})

it('asks for the position once, however many pages wait for it', async () => {
  const [one, other] = await Promise.all([locate(), locate()])
  expect(one).toBe(other)
  expect(currentPosition).toHaveBeenCalledTimes(1)
})
