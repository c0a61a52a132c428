import type { Coupon } from '@/api/types/goods'
import { push, switchTab } from '@/runtime/navigation'
import { hospital } from '@/shared/coupons/place'

/** Opens the page where a coupon can be spent. One that is good for everything leads to the home tab. */
export function spend({ coupon_id, pro_type, platform }: Coupon) {
  if (Number(pro_type?.value) === 1) switchTab('/pages/index/index')
  else push(`/pagesC/my-coupon/coupon-${Number(platform?.value) === hospital ? 'hospistalgoods' : 'lifegoods'}-list`, { coupon_id })
}
