/*
 * Runs useGoods with the goods call and the phone's position mocked, against a real session store
 * and localStorage. The cases follow the position into the request, a guest's visits into storage,
 * and a sparse reply into completed goods.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSession } from '@/store/session'
import { useGoods } from './use-goods'

const { getGoodsInfo, currentPosition } = vi.hoisted(() => ({ getGoodsInfo: vi.fn(), currentPosition: vi.fn() }))
vi.mock('@/api/goods', () => ({ getGoodsInfo }))
vi.mock('@/phone/location', () => ({ currentPosition }))

const answer = (body: object) => ({ data: { code: 0, ...body } })
const onGoods = vi.fn()
const footprints = () => JSON.parse(localStorage.getItem('footprint') ?? '[]') as { type: number; object_id: number }[]

async function opened() {
  // The scope owns the watchers that a component would otherwise own.
  const shown = effectScope().run(() => useGoods('3', onGoods))!
  await vi.waitFor(() => expect(shown.record.state).not.toBe('loading'))
  return shown
}

beforeEach(() => {
  vi.resetAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
  currentPosition.mockResolvedValue({ latitude: 24.5, longitude: 118.1 })
  getGoodsInfo.mockResolvedValue(answer({ data: { id: 3, skus: [], company: { id: 8 } } }))
})

it('asks with the position, and without one when the phone has none', async () => {
  await opened()
  expect(getGoodsInfo).toHaveBeenCalledWith({ goods_id: '3', lat: 24.5, lng: 118.1 })
  // A new useGoods has no position yet and asks the phone again. The rejection turns into an empty
  // position, which is sent as two empty strings.
  currentPosition.mockRejectedValue(new Error('没有定位权限'))
  await opened()
  expect(getGoodsInfo).toHaveBeenCalledWith({ goods_id: '3', lat: '', lng: '' })
})

it('leaves a footprint for every visit of a guest, and none for a user', async () => {
  await opened()
  await opened()
  expect(footprints()).toMatchObject([
    { type: 1, object_id: 3 },
    { type: 1, object_id: 3 },
  ])
  useSession().hasLogin = true
  await opened()
  expect(footprints()).toHaveLength(2)
})

it('shows goods of which the server left out every list', async () => {
  getGoodsInfo.mockResolvedValue(answer({ data: { id: 3, name: '光子嫩肤' } }))
  const { goods, sku } = await opened()
  // The missing lists become empty ones, and from an empty SKU list there is nothing to choose.
  expect(goods.value).toMatchObject({ name: '光子嫩肤', gallery: [], projects: [] })
  expect(sku.value).toBeUndefined()
})
