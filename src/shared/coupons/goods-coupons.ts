import { computed } from 'vue'
import { couponDraw, couponDrawall, couponListforgood } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { oneAtATime } from '@/shared/use-once'
import { usePagedList } from '@/shared/paged-list'

/** The goods whose coupons are listed. */
export interface CouponGoods {
  /** 1 a clinic's goods, 2 a local shop's service. */
  type: 1 | 2
  goods_id: Id
  /** Absent on a local shop's service. */
  company_id?: Id
}

/** The coupons that can be claimed for one goods; `onClaimed` runs after every successful claim. */
export function useGoodsCoupons({ type, goods_id, company_id }: CouponGoods, onClaimed: () => void) {
  const list = usePagedList(
    (page) => couponListforgood({ page, limit: 100, platform: type, goods_id, ...(company_id !== undefined && { company_id }) }),
    // The cards show whether a coupon is claimed, not how it is used
    { rowsOf: ({ data }) => (data?.data ?? []).map((coupon): Coupon => ({ ...coupon, use_status: '' })) },
  )

  async function claim(request: ReturnType<typeof couponDraw>, done: string): Promise<boolean> {
    const accepted = await request.then(
      ({ data: reply }) => reply.code === 0,
      () => false,
    )
    msg(accepted ? done : '领取失败')
    if (accepted) onClaimed()
    return accepted
  }

  return {
    list,
    canClaimAll: computed(() => list.rows.some(({ get_status }) => get_status === 1)),
    /** Marked as claimed at once, and no longer when the server refuses. */
    getCoupon: oneAtATime(async (coupon: Coupon) => {
      coupon.get_status = 0
      if (!(await claim(couponDraw({ coupon_id: coupon.coupon_id }), '领取成功'))) coupon.get_status = 1
    }),
    getAllCoupon: oneAtATime(() => claim(couponDrawall({ id: goods_id, platform: type }), '全部领取成功')),
  }
}
