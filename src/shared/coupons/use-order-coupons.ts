import { computed, ref } from 'vue'
import { couponListforgood, couponListforuser } from '@/api/goods'
import type { Decimal, Id } from '@/api/types/common'
import type { Coupon } from '@/api/types/goods'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'
import { useClaim } from './use-claim'

/** The order for which coupons are looked up. */
export interface CouponOrder {
  /** 1 a clinic's goods, 2 a local shop's service. */
  type: 1 | 2
  goods_id: Id
  /** Decides which coupons can be used. */
  amount: Decimal
  /** The tab to open on. */
  couponNavsIndex: number
}

export const couponNavs = [
  { type: 0, name: '可领用优惠券' },
  { type: 1, name: '可使用优惠券' },
  { type: 2, name: '不可用优惠券' },
]

const claimable = 0

/** The coupons for one order, by tab; `onClaimed` runs after every successful claim. */
export function useOrderCoupons({ type, goods_id, amount, couponNavsIndex }: CouponOrder, onClaimed?: () => void) {
  const current = ref(couponNavsIndex)

  const list = usePagedList<PagedReply, Coupon>((page) => {
    const query = { limit: 100, page, platform: type, goods_id }
    if (current.value === claimable) return couponListforgood({ ...query, no_get: 1 })
    return couponListforuser({ ...query, amount, ...(current.value === 2 && { cannot: 1 }) })
  })

  function choose(index: number) {
    if (index === current.value) return
    current.value = index
    void list.restart()
  }

  /** The list may be another one when the answer comes: what was claimed is taken out by what it is, not by its place. */
  let asked: Coupon[] = []
  const claim = useClaim({ type, goods_id }, (claimed) => {
    list.rows = list.rows.filter((coupon) => (claimed ? coupon !== claimed : !asked.includes(coupon)))
    onClaimed?.()
  })

  return {
    current,
    list,
    choose,
    canClaimAll: computed(() => current.value === claimable && list.rows.length > 0),
    getCoupon: (item: Coupon) => claim(item),
    getAllCoupon() {
      asked = list.rows
      return claim()
    },
  }
}
