import { computed } from 'vue'
import { couponListforgood } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { Coupon } from '@/api/types/goods'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useClaim } from './use-claim'

/** The goods whose coupons are listed. */
export interface CouponGoods {
  /** 1 a clinic's goods, 2 a local shop's service. */
  type: 1 | 2
  goods_id: Id
  /** Absent on a local shop's service. */
  company_id?: Id
}

/** The coupons that can be claimed for one goods; `onClaimed` runs after every successful claim. */
export function useGoodsCoupons(goods: CouponGoods, onClaimed: () => void) {
  const { type, goods_id, company_id } = goods
  const list = usePagedList(
    (page) => couponListforgood({ page, limit: 100, platform: type, goods_id, ...(company_id !== undefined && { company_id }) }),
    // The cards show whether a coupon is claimed, not how it is used
    { rowsOf: ({ data }) => (data?.data ?? []).map((coupon): Coupon => ({ ...coupon, use_status: '' })) },
  )

  const claim = useClaim(goods, onClaimed, (coupon) => coupon && (coupon.get_status = 1))

  return {
    list,
    canClaimAll: computed(() => list.rows.some(({ get_status }) => get_status === 1)),
    /** Marked as claimed at once, and no longer when the server refuses. */
    getCoupon(coupon: Coupon) {
      coupon.get_status = 0
      return claim(coupon)
    },
    getAllCoupon: () => claim(),
  }
}
