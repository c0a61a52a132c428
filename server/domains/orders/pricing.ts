import { canClaim, couponsFor, usableCoupons } from '../../records/coupons'
import { printYuan } from '../../records/money'
import { lastPriced, type Offer } from '../../records/offers'
import type { World } from '../../world'

interface Asked {
  /** Let the server take the best coupon. */
  best: boolean
  /** The customer's own coupon; anything else that is no coupon stands for none. */
  coupon: number
}

export interface Price {
  /** The customer's own coupon that was applied, 0 for none. */
  coupon_id: number
  discount: number
  /** What the app says about coupons; only one of the texts is filled. */
  couponInfo: { str: string; canUseStr: string; canGetStr: string }
}

/** Nothing when the coupon asked for can't be used here. */
export function priceOf(world: World, userId: number, offer: Offer, { best, coupon }: Asked): Price | undefined {
  lastPriced(world).set(userId, offer)
  const usable = usableCoupons(world, userId, offer)
  const applied = best ? usable[0] : usable.find(({ own }) => own.id === coupon)
  if (coupon > 0 && !applied) return undefined
  if (applied) {
    return { coupon_id: applied.own.id, discount: applied.discount, couponInfo: { str: `已减¥${printYuan(applied.discount)}`, canUseStr: '', canGetStr: '' } }
  }
  const claimable = couponsFor([offer]).filter((one) => canClaim(world, userId, one))
  return {
    coupon_id: 0,
    discount: 0,
    couponInfo: {
      str: '',
      canUseStr: usable.length ? `${usable.length}张可用` : '',
      canGetStr: !usable.length && claimable.length ? `${claimable.length}张可领` : '',
    },
  }
}
