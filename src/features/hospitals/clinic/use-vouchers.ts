import { computed, reactive } from 'vue'
import { couponDraw } from '@/api/goods'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { answerOf, isAccepted } from '@/shared/answer'
import { oneAtATime } from '@/shared/use-once'

/** The coupons on a clinic's page. `onUnsure` runs when no answer came: the coupon may be claimed all the same. */
export function useVouchers(given: () => readonly Coupon[], onUnsure: () => void) {
  const coupons = computed(() => given().map((coupon) => reactive({ ...coupon })))

  /** Looks claimed at once, and no longer when it was not. */
  const getCoupon = oneAtATime(async (coupon: Coupon) => {
    coupon.get_status = 0
    const reply = await answerOf(couponDraw({ coupon_id: coupon.coupon_id }))
    if (reply && isAccepted(reply)) return msg('优惠券领取成功！')
    coupon.get_status = 1
    if (reply) msg(reply.message)
    else onUnsure()
  })

  return { coupons, getCoupon }
}
