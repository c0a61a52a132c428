/*
 * Checks the three tabs of `useOrderCoupons`: what each asks the server, and what happens to the
 * rows when a reply or a claim is answered after the tab has changed. Claimable coupons have the
 * ids 1 to 5 and the person's own the id 6, so the ids tell which tab's rows are shown.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { useOrderCoupons } from './use-order-coupons'

const api = vi.hoisted(() => ({ couponListforgood: vi.fn(), couponListforuser: vi.fn(), couponDraw: vi.fn(), couponDrawall: vi.fn() }))
const msg = vi.hoisted(() => vi.fn())
vi.mock('@/api/goods', () => api)
vi.mock('@/runtime/feedback', () => ({ msg, withLoading: (work: () => unknown) => work() }))

/**
 * `coupon_id` is ten times `id`, so a claim sent with the wrong one of the two would show.
 */
const page = (...ids: number[]) => ({
  data: { code: 0, data: { data: ids.map((id) => ({ id, coupon_id: id * 10, get_status: 1 })), current_page: 1, last_page: 1 } },
})
const order = { type: 1 as const, goods_id: 3, amount: '190.00' }
/**
 * A timeout runs after the promise callbacks that are already waiting, so replies that resolve at
 * once are in the list by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))
const ids = ({ list }: ReturnType<typeof useOrderCoupons>) => list.rows.map(({ id }) => id)

beforeEach(() => {
  vi.resetAllMocks()
  api.couponListforgood.mockResolvedValue(page(1, 2, 3, 4, 5))
  api.couponListforuser.mockResolvedValue(page(6))
})

// Nothing is awaited here: the first page is asked for during the call itself, and `choose` asks
// again before it returns.
it('asks each tab its own way', () => {
  const coupons = useOrderCoupons({ ...order, couponNavsIndex: 0 })
  const query = { limit: 100, page: 1, platform: 1, goods_id: 3 }
  expect(api.couponListforgood).toHaveBeenLastCalledWith({ ...query, no_get: 1 })
  coupons.choose(1)
  expect(api.couponListforuser).toHaveBeenLastCalledWith({ ...query, amount: '190.00' })
  coupons.choose(2)
  expect(api.couponListforuser).toHaveBeenLastCalledWith({ ...query, amount: '190.00', cannot: 1 })
})

it('drops the reply of a tab that was left', async () => {
  // The first tab answers after 20 ms, the second at once. The wait of 40 ms below gives the late
  // reply its chance to overwrite the rows.
  api.couponListforgood.mockReturnValue(new Promise((resolve) => setTimeout(resolve, 20, page(1))))
  const coupons = useOrderCoupons({ ...order, couponNavsIndex: 0 })
  coupons.choose(1)
  await new Promise((resolve) => setTimeout(resolve, 40))
  expect(ids(coupons)).toEqual([6])
})

it.each([
  ['takes a claimed coupon out of the list', { code: 0 }, [1, 2, 4, 5], '领取成功'],
  ['leaves the list alone when the claim is refused', { code: 1 }, [1, 2, 3, 4, 5], '领取失败'],
])('%s', async (_case, data, left, said) => {
  api.couponDraw.mockResolvedValue({ data })
  const coupons = useOrderCoupons({ ...order, couponNavsIndex: 0 })
  await settled()
  // The third row has the id 3 and so the `coupon_id` 30. A claim that is accepted leaves 1, 2, 4
  // and 5.
  await coupons.getCoupon(coupons.list.rows[2]!)
  expect(api.couponDraw).toHaveBeenCalledWith({ coupon_id: 30 })
  expect(ids(coupons)).toEqual(left)
  expect(msg).toHaveBeenCalledWith(said)
})

it('keeps the other tab when all claims are answered late', async () => {
  api.couponDrawall.mockReturnValue(new Promise((resolve) => setTimeout(resolve, 20, { data: { code: 0 } })))
  const coupons = useOrderCoupons({ ...order, couponNavsIndex: 0 })
  await settled()
  // Not awaited yet, so the tab changes while the claim is under way. Rows 1 to 5 were noted when
  // it was sent, and only those are taken out; coupon 6 stays.
  const claims = coupons.getAllCoupon()
  coupons.choose(1)
  await claims
  expect(ids(coupons)).toEqual([6])
})
