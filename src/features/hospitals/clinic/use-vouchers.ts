import { computed, reactive } from 'vue'
import { couponDraw } from '@/api/goods'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'

/** The coupons on a clinic's page. `look` asks for them anew when no answer came: the coupon may be claimed all the same. */
export function useVouchers(given: () => readonly Coupon[], look: () => Promise<unknown>) {
  const coupons = computed(() => given().map((coupon) => reactive({ ...coupon })))

  /** Looks claimed at once, and no longer when it was not. */
  const { run: getCoupon } = useChange({
    rule: 'asks',
    send(coupon: Coupon) {
      coupon.get_status = 0
      return couponDraw({ coupon_id: coupon.coupon_id })
    },
    async isDone({ coupon_id }) {
      await look()
      return given().some((now) => now.coupon_id === coupon_id && now.get_status !== 1)
    },
    done: () => msg('优惠券领取成功！'),
    failed({ words }, coupon) {
      coupon.get_status = 1
      msg(words)
    },
  })

  return { coupons, getCoupon }
}
