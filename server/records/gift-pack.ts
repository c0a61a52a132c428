import campaigns from '../content/campaigns.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { accountOf } from './accounts'
import { canClaim, couponById, giveCoupon, ownCoupons } from './coupons'
import { bookDewbit } from './dewbit'
import { day } from './times'

/** What new members are given: coupons and some Dewbit. */
export const giftPack = campaigns.gift_package

export const packedCoupons = giftPack.coupon_ids.map(couponById).filter((coupon) => coupon !== undefined)

/** In days, from the registration. */
const timeToTake = 30

const takers = perWorld(() => new Set<number>())

/** Why somebody can't have it; empty when nothing is in the way. */
export function packRefusal(world: World, userId: number): string {
  const own = new Set(ownCoupons(world, userId).map(({ coupon }) => coupon))
  if (takers(world).has(userId) || packedCoupons.every((coupon) => own.has(coupon))) return '您已经领取过新人礼包'
  const account = accountOf(world, userId)
  return account && world.now() - account.created_at > timeToTake * day ? `新人礼包只能在注册后${timeToTake}天内领取` : ''
}

/** Guests are new as well, as far as anybody knows. */
export const canTakePack = (world: World, userId: number) => !packRefusal(world, userId)

export function takePack(world: World, userId: number) {
  takers(world).add(userId)
  for (const coupon of packedCoupons) if (canClaim(world, userId, coupon)) giveCoupon(world, userId, coupon)
  bookDewbit(world, userId, giftPack.integrals, '新人优惠礼包')
}
