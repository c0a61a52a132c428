import { beforeEach, expect, it, vi } from 'vitest'
import { useFavorite } from './use-favorite'

const { saveGoodsFavorite, getGoodsInfo, goodsfavorite, lifebeautyGooddetail, msg } = vi.hoisted(() => ({
  saveGoodsFavorite: vi.fn(),
  getGoodsInfo: vi.fn(),
  goodsfavorite: vi.fn(),
  lifebeautyGooddetail: vi.fn(),
  msg: vi.fn(),
}))
vi.mock('@/api/goods', () => ({ saveGoodsFavorite, getGoodsInfo }))
vi.mock('@/api/local-shop', () => ({ goodsfavorite, lifebeautyGooddetail }))
vi.mock('@/runtime/feedback', () => ({ msg }))

const answers = async (count: number) => {
  await vi.waitFor(() => expect(msg).toHaveBeenCalledTimes(count))
  await Promise.resolve()
}

beforeEach(() => {
  vi.resetAllMocks()
  getGoodsInfo.mockRejectedValue({ statusCode: undefined })
})

it.each([
  ['refused', () => saveGoodsFavorite.mockResolvedValue({ data: { code: 1, message: '该商品不存在' } }), '该商品不存在'],
  ['lost', () => saveGoodsFavorite.mockRejectedValue({ statusCode: undefined }), '网络异常，请稍后再试'],
])('shows a tap at once and takes it back when it was %s', async (_, fail, told) => {
  fail()
  const { favorite, toggle } = useFavorite(3)
  toggle()
  expect(favorite.value).toBe(true)
  await answers(1)
  expect(favorite.value).toBe(false)
  expect(msg).toHaveBeenCalledWith(told)
})

it('ends where the server ends, also when the second of two quick taps was refused', async () => {
  saveGoodsFavorite.mockResolvedValueOnce({ data: { code: 0, message: '收藏成功' } }).mockResolvedValueOnce({ data: { code: 1, message: '操作太频繁' } })
  const { favorite, toggle } = useFavorite(3)
  toggle()
  toggle()
  expect(favorite.value).toBe(false)
  await answers(2)
  expect(saveGoodsFavorite).toHaveBeenCalledTimes(2)
  expect(favorite.value).toBe(true)
})

it('keeps a tap that is newer than the record on its way', async () => {
  saveGoodsFavorite.mockResolvedValue({ data: { code: 0, message: '收藏成功' } })
  const record = { state: 'ready' as const, load: vi.fn() }
  const { favorite, toggle, setKept } = useFavorite(3, '医美', record)
  toggle()
  // Read after the tap, answered before it
  setKept(true)
  await answers(1)
  expect(favorite.value).toBe(true)
  expect(record.load).toHaveBeenCalledOnce()

  const late = { state: 'loading' as const, load: vi.fn() }
  useFavorite(3, '医美', late).toggle()
  await answers(2)
  expect(late.load).toHaveBeenCalledOnce()
})

it('stays with what the server did when only its answer got lost', async () => {
  goodsfavorite.mockRejectedValue({ statusCode: undefined })
  lifebeautyGooddetail.mockResolvedValue({ data: { code: 0, data: { isfavorite: 1 } } })
  const { favorite, toggle } = useFavorite(3, '生美')
  toggle()
  await answers(1)
  expect(msg).toHaveBeenCalledWith('收藏成功')
  expect(favorite.value).toBe(true)
})
