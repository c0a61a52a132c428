import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useSession } from '@/store/session'
import { useGoods } from './use-goods'

const { getGoodsInfo, currentPosition, page } = vi.hoisted(() => ({ getGoodsInfo: vi.fn(), currentPosition: vi.fn(), page: { leave: () => {} } }))
vi.mock('@/api/goods', () => ({ getGoodsInfo }))
vi.mock('@/phone/location', () => ({ currentPosition }))
vi.mock('@/runtime/feedback', () => ({ withLoading: (work: () => unknown) => work() }))
vi.mock('@/runtime/page', () => ({ onUnload: (listener: () => void) => (page.leave = listener) }))

const goods = { id: 3, desc: '<p STYLE="width: 900px" class="a">先说清楚</p>', skus: [], company: { id: 8 } }
const answer = (body: object) => ({ data: { status_code: 0, ...body } })
const onGoods = vi.fn()
const footprints = () => JSON.parse(localStorage.getItem('footprint') ?? '[]') as { type: number; object_id: number }[]

beforeEach(() => {
  vi.resetAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
  currentPosition.mockResolvedValue({ latitude: 24.5, longitude: 118.1 })
  getGoodsInfo.mockResolvedValue(answer({ data: goods }))
})

it('asks with the position and takes the fixed sizes out of the description', async () => {
  const shown = useGoods('3', onGoods)
  await shown.load()
  expect(getGoodsInfo).toHaveBeenCalledWith({ goods_id: '3', lat: 24.5, lng: 118.1 })
  expect(shown.goods.value?.desc).toBe('<p class="a">先说清楚</p>')
  expect(onGoods).toHaveBeenCalledOnce()
})

it('leaves a footprint for every visit of a guest, and none for a user', async () => {
  await useGoods('3', onGoods).load()
  await useGoods('3', onGoods).load()
  expect(footprints()).toMatchObject([{ type: 1, object_id: 3 }, { type: 1, object_id: 3 }])
  useSession().hasLogin = true
  await useGoods('3', onGoods).load()
  expect(footprints()).toHaveLength(2)
})

it.each([
  ['was deleted', () => getGoodsInfo.mockResolvedValueOnce(answer({ status_code: 1, message: '该商品不存在' })), { text: '该商品不存在', again: false }],
  ['does not come', () => getGoodsInfo.mockRejectedValueOnce({}), { text: '网络异常，请稍后再试', again: true }],
])('says why a goods that %s is not shown, until another try brings it', async (_case, fail, failure) => {
  fail()
  currentPosition.mockRejectedValue(new Error('没有定位权限'))
  const shown = useGoods('3', onGoods)
  await shown.load()
  expect(getGoodsInfo).toHaveBeenCalledWith({ goods_id: '3', lat: '', lng: '' })
  expect(shown.failure.value).toEqual(failure)
  expect(footprints()).toEqual([])
  await shown.load()
  expect(shown.failure.value).toBeUndefined()
  expect(shown.goods.value?.id).toBe(3)
})

it('holds nobody up who leaves before the goods came', async () => {
  getGoodsInfo.mockReturnValue(new Promise(() => {}))
  const waiting = useGoods('3', onGoods).load()
  page.leave()
  await waiting
})
