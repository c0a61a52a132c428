/*
 * Runs the list and the claims of `useGoodsCoupons` against a mocked server and a mocked message.
 * Coupon 1 starts as claimed and coupon 2 as claimable, so the tests claim the second row and
 * follow its `get_status`, the message and `onClaimed`.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { useGoodsCoupons } from './use-goods-coupons'

/**
 * Hoisted along with the `vi.mock` calls, whose factories need these mocks before the imports run.
 */
const { couponListforgood, couponDraw, couponDrawall, msg } = vi.hoisted(() => ({
  couponListforgood: vi.fn(),
  couponDraw: vi.fn(),
  couponDrawall: vi.fn(),
  msg: vi.fn(),
}))
vi.mock('@/api/goods', () => ({ couponListforgood, couponDraw, couponDrawall }))
vi.mock('@/runtime/feedback', () => ({ msg, withLoading: (work: () => unknown) => work() }))

const coupon = (coupon_id: number, get_status: number) => ({ id: coupon_id, coupon_id, get_status, name: '新客立减' })
const onClaimed = vi.fn()

async function opened(goods: Parameters<typeof useGoodsCoupons>[0] = { type: 1, goods_id: 3, company_id: 8 }) {
  const coupons = useGoodsCoupons(goods, onClaimed)
  // The first page arrives later; without the wait `rows[1]` would be undefined.
  await vi.waitFor(() => expect(coupons.list.rows).toHaveLength(2))
  return coupons
}

beforeEach(() => {
  // This also takes away the implementations, so the list's reply is set anew for each test.
  vi.resetAllMocks()
  couponListforgood.mockImplementation(async () => ({ data: { code: 0, data: { data: [coupon(1, 0), coupon(2, 1)], current_page: 1, last_page: 1 } } }))
})

// A refusal has a reply and gets the fixed words. Without one, the look-up still finds coupon 2 at
// 1, and the message comes from `words`.
it.each([
  ['refuses', () => couponDraw.mockResolvedValue({ data: { code: 1 } }), '领取失败'],
  ['does not answer', () => couponDraw.mockRejectedValue({ statusCode: undefined }), '网络异常，请稍后再试'],
])('offers a coupon again when the server %s', async (_, fail, told) => {
  fail()
  const { list, getCoupon, canClaimAll } = await opened()
  const claimed = getCoupon(list.rows[1]!)
  // Read before the await, as the mark must be there while the claim is still under way.
  expect(list.rows[1]?.get_status).toBe(0)
  await claimed
  expect(list.rows[1]?.get_status).toBe(1)
  expect(canClaimAll.value).toBe(true)
  expect(msg).toHaveBeenCalledWith(told)
  expect(onClaimed).not.toHaveBeenCalled()
})

it('finds a coupon among the person’s own when the answer to its claim got lost', async () => {
  const { list, getCoupon } = await opened()
  couponDraw.mockRejectedValue({ statusCode: undefined })
  // Set after the list has loaded, so only the look-up sees coupon 2 as claimed. Coupon 1 stands
  // at 1 here and must not count, as only the claimed coupon is asked about.
  couponListforgood.mockResolvedValue({ data: { code: 0, data: { data: [coupon(1, 1), coupon(2, 0)] } } })
  await getCoupon(list.rows[1]!)
  expect(msg).toHaveBeenCalledExactlyOnceWith('领取成功')
  expect(onClaimed).toHaveBeenCalledOnce()
})

it('claims once however often it is tapped, and says so once', async () => {
  couponDrawall.mockResolvedValue({ data: { code: 0 } })
  const { getAllCoupon } = await opened({ type: 2, goods_id: 3 })
  // The second call comes before the first is answered and must send nothing.
  await Promise.all([getAllCoupon(), getAllCoupon()])
  expect(couponListforgood.mock.calls[0]![0]).toEqual({ page: 1, limit: 100, platform: 2, goods_id: 3 })
  expect(couponDrawall.mock.calls).toEqual([[{ id: 3, platform: 2 }]])
  expect(onClaimed).toHaveBeenCalledTimes(1)
})
