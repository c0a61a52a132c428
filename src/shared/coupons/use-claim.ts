import { couponDraw, couponDrawall, couponListforgood } from '@/api/goods'
import type { Reply } from '@/api/request'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'
import type { CouponGoods } from './use-goods-coupons'

/** Claims one of the coupons of a goods, or without one all of them, and tells it. `claimed` runs once they are the person's, `kept` when they are not. */
export function useClaim({ type: platform, goods_id, company_id }: CouponGoods, claimed: (coupon?: Coupon) => void, kept?: (coupon?: Coupon) => void) {
  return useChange<[coupon?: Coupon], Reply>({
    rule: 'asks',
    mask: '正在领取',
    send: (coupon?: Coupon) => (coupon ? couponDraw({ coupon_id: coupon.coupon_id }) : couponDrawall({ id: goods_id, platform })),
    /** What is the person's can't be claimed again. */
    async isDone(coupon) {
      const { data: reply } = await couponListforgood({ page: 1, limit: 100, platform, goods_id, ...(company_id !== undefined && { company_id }) })
      const asked = (reply.data?.data ?? []).filter(({ coupon_id }) => !coupon || coupon_id === coupon.coupon_id)
      return asked.length > 0 && asked.every(({ get_status }) => get_status === 0)
    },
    done(_outcome, coupon) {
      msg(coupon ? '领取成功' : '全部领取成功')
      claimed(coupon)
    },
    failed({ reply, words }, coupon) {
      msg(reply ? '领取失败' : words)
      kept?.(coupon)
    },
  }).run
}
