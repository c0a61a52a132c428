/*
 * Answers the app's requests to list and claim coupons and to take the gift pack. The list of a
 * customer's own coupons has three modes, tried in order: counts for the filter, coupons in one
 * state, and unused coupons of a platform, which an order can narrow further. For an order, the
 * goods and the deposit are first turned into one offer, and each coupon is then measured against
 * it. Use states are worked out from the world for each reply and not kept here. Claims are
 * checked before anything is given, because the handlers that give do not check again.
 */
import type { Coupon } from '@/api/types/goods'
import { get, post, signedIn } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { ok, pagedInside, pageOf, prepared, refuse } from '../../frame/reply'
import {
  canClaim,
  couponById,
  couponFace,
  couponRow,
  couponsFor,
  discountOf,
  giveCoupon,
  ownCoupons,
  platforms,
  useState,
  useStateOf,
  type OwnCoupon,
  type UseState,
} from '../../records/coupons'
import { giftPack, packedCoupons, packRefusal, takePack } from '../../records/gift-pack'
import { cents } from '../../records/money'
import { clinic, lastPriced, offersOf, type Offer } from '../../records/offers'
import { dateText } from '../../records/times'
import type { World } from '../../world'

/**
 * The keys are the numbers that the app sends and receives as `use_status`. The record type makes
 * the compiler ask for a name when a state is added.
 */
const stateNames: Record<UseState, string> = { 0: '未使用', 1: '已使用', 8: '未开始', 9: '已过期' }

/** A coupon that the customer has. */
const ownCouponRow = (world: World, own: OwnCoupon) => {
  // Worked out once, so that the number and the name in the row cannot disagree.
  const value = useStateOf(world, own)
  // `id` is that of the customer's copy, not of the coupon. The dates swap their dashes for dots
  // because a dash joins the two: 2026.05.01-2026.05.31.
  return {
    id: own.id,
    ...couponFace(own.coupon),
    atStr: [own.from, own.until].map((time) => dateText(time).replaceAll('-', '.')).join('-'),
    use_status: { value, name: stateNames[value] },
  }
}

/** What a customer is about to order: the app names its goods and the sum that is paid now. */
function offerAsked(world: World, userId: number, params: Params<'amount' | 'goods_id' | 'platform'>): Offer | undefined {
  const offers = offersOf(world, params.number('platform', clinic), params.number('goods_id'))
  // Compared in cents, so that the sum is matched as a number and not by how it is written.
  const fitting = offers.filter(({ deposit }) => deposit === cents(params.text('amount')))
  const priced = lastPriced(world).get(userId)
  // The SKU priced last wins if its deposit fits. With 1001 and 1002 both at 190.00 and 1002
  // settled last, the answer is 1002; without a settled order it is the first that fits. A sum
  // that fits nothing falls back to the first offer, and goods without offers give undefined.
  return fitting.find(({ platform, sku_id }) => platform === priced?.platform && sku_id === priced.sku_id) ?? fitting[0] ?? offers[0]
}

/** Coupons that still wait to be used on this platform. */
const unused = (world: World, userId: number, platform: number) =>
  ownCoupons(world, userId).filter((own) => {
    // A coupon whose time has not begun counts as unused too, though it cannot lower an order yet.
    const state = useStateOf(world, own)
    return own.coupon.platform === platform && (state === useState.usable || state === useState.early)
  })

/**
 * Called with `usable` true or false it returns two halves of `own` that do not overlap and
 * together hold all of it.
 */
function forThisOrder(world: World, own: OwnCoupon[], offer: Offer, usable: boolean) {
  // Being valid today is not enough: a coupon that would take nothing off this offer goes to the
  // other half.
  const fits = (one: OwnCoupon) => useStateOf(world, one) === useState.usable && discountOf(one.coupon, offer) > 0
  const rows = own.filter((one) => fits(one) === usable).map((one) => ownCouponRow(world, one))
  // a coupon that is good, only not here, has no state to show: the app would offer to use it
  return usable ? rows : rows.map((row) => (row.use_status.value === useState.usable ? { ...row, use_status: '' as const } : row))
}

/** In the gift pack the symbol has no place. */
const packedRow = (row: ReturnType<typeof couponRow>): Coupon => ({ ...row, couponAmout: { ...row.couponAmout, suffix: row.couponAmout.suffix || '元' } })

export const coupons = [
  get('/coupon/listforgood', ({ world, userId, params }) => {
    const rows = couponsFor(offersOf(world, params.number('platform', clinic), params.number('goods_id'))).map((coupon) => couponRow(world, userId, coupon))
    // Filtered before it is cut into pages, so that a page is not left short by rows that fall out
    // afterwards.
    return pagedInside(pageOf(params.number('no_get') ? rows.filter(({ get_status }) => get_status) : rows, params))
  }),

  get(
    '/coupon/listforuser',
    signedIn(({ world, userId, params }) => {
      // Comes first, as this reply has no rows and ignores the other parameters.
      if (params.number('prepare')) {
        return prepared({
          platform: platforms.map((platform) => ({ ...platform, count: unused(world, userId, platform.value).length })),
          use_status: [useState.used, useState.over].map((value) => ({ value, name: stateNames[value] })),
        })
      }
      // Asks whether the parameter is there and not for its value, since 0 is a state of its own,
      // the unused one.
      if (params.has('use_status')) {
        // This mode looks at coupons of all platforms, unlike the two below.
        const asked = params.number('use_status')
        const rows = ownCoupons(world, userId).map((own) => ownCouponRow(world, own))
        return pagedInside(
          pageOf(
            rows.filter(({ use_status }) => use_status.value === asked),
            params,
          ),
        )
      }
      const own = unused(world, userId, params.number('platform', clinic))
      const offer = params.has('goods_id') ? offerAsked(world, userId, params) : undefined
      // Without goods, or when the goods have no offer, the customer gets all unused coupons of
      // the platform and `cannot` has no effect.
      const rows = offer ? forThisOrder(world, own, offer, !params.number('cannot')) : own.map((one) => ownCouponRow(world, one))
      return pagedInside(pageOf(rows, params))
    }),
  ),

  post(
    '/coupon/draw',
    signedIn(({ world, userId, params }) => {
      const coupon = couponById(params.number('coupon_id'))
      if (!coupon) return refuse('优惠券不存在')
      // Has to stand before `giveCoupon`: this check is what keeps a second draw of the same
      // coupon from going through.
      if (!canClaim(world, userId, coupon)) return refuse('这张优惠券已不能领取')
      giveCoupon(world, userId, coupon)
      return ok()
    }),
  ),

  post(
    '/coupon/drawall',
    signedIn(({ world, userId, params }) => {
      // The goods come as `id` here, where the lists call them `goods_id`.
      const offers = offersOf(world, params.number('platform', clinic), params.number('id'))
      // The list is complete before the first coupon is given, so giving one does not change which
      // others are chosen.
      const claimable = couponsFor(offers).filter((coupon) => canClaim(world, userId, coupon))
      if (!claimable.length) return refuse('没有可领取的优惠券')
      for (const coupon of claimable) giveCoupon(world, userId, coupon)
      return ok()
    }),
  ),

  get('/giftpackage/info', ({ world, userId, params }) =>
    params.number('id') === giftPack.id
      ? ok({ integrals: giftPack.integrals, coupons: packedCoupons.map((coupon) => packedRow(couponRow(world, userId, coupon))) })
      : refuse('礼包已下架'),
  ),

  post(
    '/giftpackage/getall',
    signedIn(({ world, userId, params }) => {
      // Holds the text to show, or something falsy when the pack may be taken. The member is
      // looked at only if the number is that of the current pack.
      const refusal = params.number('id') === giftPack.id ? packRefusal(world, userId) : '礼包已下架'
      if (refusal) return refuse(refusal)
      takePack(world, userId)
      return ok()
    }),
  ),
]
