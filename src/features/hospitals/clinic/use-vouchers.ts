import { computed, reactive } from 'vue'
import { couponDraw } from '@/api/goods'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { isAccepted, noAnswer } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'

/** The coupons on a clinic's page. `look` asks for them anew when no answer came: the coupon may be claimed all the same. */
export function useVouchers(given: () => readonly Coupon[], look: () => Promise<unknown>) {
  const coupons = computed(() => given().map((coupon) => reactive({ ...coupon })))

  /** Looks claimed at once, and no longer when it was not. */
  const getCoupon = oneAtATime(async (coupon: Coupon) => {
    coupon.get_status = 0
    const reply = await couponDraw({ coupon_id: coupon.coupon_id }).then(
      ({ data }) => data,
      () => undefined,
    )
    if (reply ? isAccepted(reply) : await isClaimed(coupon)) return msg('优惠券领取成功！')
    coupon.get_status = 1
    msg(reply?.message ?? noAnswer)
  })

  async function isClaimed({ coupon_id }: Coupon) {
    await look()
    return given().some((now) => now.coupon_id === coupon_id && now.get_status !== 1)
  }

  return { coupons, getCoupon }
}
