import { beforeEach, expect, it, vi } from 'vitest'
import { storeLocation } from './record'
import type { useCityList as UseCityList } from './use-city-list'

const { getCityList } = vi.hoisted(() => ({ getCityList: vi.fn() }))
vi.mock('@/api/area', () => ({ getCityList }))

const xiamen = { id: 7, code: 350200, name: '厦门市' }
const fuzhou = { id: 8, code: 350100, name: '福州市' }

let useCityList: typeof UseCityList

beforeEach(async () => {
  localStorage.clear()
  // The list is kept for the whole run
  vi.resetModules()
  useCityList = (await import('./use-city-list')).useCityList
  getCityList.mockReset().mockResolvedValue({
    data: {
      data: [
        { id: 1, code: 350000, name: '福建省', child: [fuzhou, xiamen] },
        { id: 2, code: 710000, name: '台湾省' },
      ],
    },
  })
})

async function listed(options?: Parameters<typeof useCityList>[0]) {
  const list = useCityList(options)
  await vi.waitFor(() => expect(list.state.value).toBe('ready'))
  return list
}

it.each([
  ['the stored city, also when its code is a text', { code: '350200', name: '厦门' }, {}, '福建省', '厦门市'],
  ['nothing for all cities', { code: 0, name: '全部城市' }, {}, undefined, undefined],
  ['the whole land for all cities, where it has an entry', { code: 0, name: '全部城市' }, { nationwide: true }, '全国', '全国'],
  ['nothing while no city is stored', undefined, { nationwide: true }, undefined, undefined],
  ['the city that a list is filtered by, not the stored one', { code: 350200, name: '厦门' }, { code: 350100 }, '福建省', '福州市'],
])('marks %s', async (_, stored, options, province, city) => {
  if (stored) storeLocation(stored)
  const list = await listed(options)
  expect([list.province.value?.name, list.marked.value?.name]).toEqual([province, city])
})

it('takes the mark off a city that is chosen again, but never off one that had none', async () => {
  const { toggle, marked } = await listed()
  const located = { code: 350200, name: '厦门' }
  expect(toggle(located)).toBe(true)
  expect(toggle(fuzhou)).toBe(true)
  expect(toggle(fuzhou)).toBe(false)
  expect(marked.value).toBeUndefined()
})

it('shows only provinces that have cities, can ask again after a failure, and asks no more after a success', async () => {
  getCityList.mockRejectedValueOnce({ data: '' })
  const { provinces, state, load } = useCityList()
  await vi.waitFor(() => expect(state.value).toBe('failed'))
  await load()
  expect(provinces.value.map(({ name }) => name)).toEqual(['福建省'])

  expect(useCityList().state.value).toBe('ready')
  expect(getCityList).toHaveBeenCalledTimes(2)
})
