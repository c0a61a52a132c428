import { couponDraw, couponDrawall, couponListforgood } from '@/api/goods'
import type { Coupon } from '@/api/types/goods'
import { msg, withLoading } from '@/runtime/feedback'
import { outcomeOf } from '@/shared/changes/answer'
import type { CouponGoods } from './use-goods-coupons'

/** Claims one of the coupons of a goods, or without one all of them, and tells it. Answers whether they are the person's now. */
export async function claim({ type: platform, goods_id, company_id }: CouponGoods, coupon?: Coupon): Promise<boolean> {
  /** Without an answer the list tells: what is the person's can't be claimed again. */
  async function isMine() {
    const { data: reply } = await couponListforgood({ page: 1, limit: 100, platform, goods_id, ...(company_id !== undefined && { company_id }) })
    const asked = (reply.data?.data ?? []).filter(({ coupon_id }) => !coupon || coupon_id === coupon.coupon_id)
    return asked.length > 0 && asked.every(({ get_status }) => get_status === 0)
  }

  const request = coupon ? couponDraw({ coupon_id: coupon.coupon_id }) : couponDrawall({ id: goods_id, platform })
  const { done } = await withLoading(() => outcomeOf(request, isMine, ({ code }) => code === 0), '正在领取')
  if (done) msg(coupon ? '领取成功' : '全部领取成功')
  else msg('领取失败')
  return done
}
