import campaigns from '../content/campaigns.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { cents } from './money'
import { clinic, localShop, type Offer } from './offers'
import { keepsCoupon, ordersOf } from './orders'
import { day, daysAgo, midnight } from './times'

/** A coupon as it is handed out. Where it names no project, clinic or shop it is good for everything on its platform. */
export interface Coupon {
  id: number
  platform: number
  /** 1 takes off a sum, 2 a share. */
  type: number
  name: string
  desc: string
  remark: string
  couponAmout: { symbol: string; value: string; suffix: string }
  min_amount: string
  valid_days: number
  project_ids?: number[]
  company_id?: number
  company_ids?: number[]
  cate_id?: number
  store_id?: number
}

/** A customer's own copy, good between two times. */
export interface OwnCoupon {
  id: number
  coupon: Coupon
  user_id: number
  from: number
  until: number
}

const coupons: readonly Coupon[] = campaigns.coupons

/** Where a coupon can be used. */
export const platforms = [
  { value: clinic, name: '医美' },
  { value: localShop, name: '生美' },
]

/** These reward a diary, a birthday or coming back: nobody can claim them. */
const rewards = new Set([11, 13, 14, 20])

export const useState = { usable: 0, used: 1, early: 8, over: 9 } as const
export type UseState = (typeof useState)[keyof typeof useState]

export const couponById = (id: number): Coupon | undefined => coupons.find((coupon) => coupon.id === id)

const copyOf = (coupon: Coupon, id: number, user_id: number, from: number): OwnCoupon => ({
  id,
  coupon,
  user_id,
  from,
  // The last day that the coupon names counts as a whole
  until: midnight(from + coupon.valid_days * day) + day - 1,
})

const owned = perWorld((world) =>
  campaigns.user_coupons.flatMap(({ id, coupon_id, user_id, use_status, days_ago }) => {
    const coupon = couponById(coupon_id)
    const age = use_status === useState.early ? -3 : days_ago
    return coupon ? [copyOf(coupon, id, user_id, daysAgo(world, age))] : []
  }),
)

export const ownCoupons = (world: World, userId: number): OwnCoupon[] => owned(world).filter((own) => own.user_id === userId)

export function giveCoupon(world: World, userId: number, coupon: Coupon) {
  const all = owned(world)
  all.push(copyOf(coupon, Math.max(...all.map(({ id }) => id)) + 1, userId, world.now()))
}

/** An order keeps the coupon that it used until it is closed. */
export function useStateOf(world: World, own: OwnCoupon): UseState {
  if (ordersOf(world, own.user_id).some((order) => order.coupon_id === own.id && keepsCoupon(world, order))) return useState.used
  if (world.now() < own.from) return useState.early
  return world.now() < own.until ? useState.usable : useState.over
}

/** Whether the coupon is meant for what is on offer, whatever its price. */
export function covers(coupon: Coupon, { platform, kind, seller }: Offer): boolean {
  const sellers = coupon.company_ids ?? [coupon.company_id ?? coupon.store_id].filter((id) => id !== undefined)
  return (
    coupon.platform === platform &&
    (!coupon.project_ids || coupon.project_ids.includes(kind)) &&
    (!coupon.cate_id || coupon.cate_id === kind) &&
    (!sellers.length || sellers.includes(seller.id))
  )
}

/** What the coupon takes off the sum that is paid in the app, in cents; 0 when it can't be used. The whole price has to reach the threshold. */
export function discountOf(coupon: Coupon, offer: Offer): number {
  if (!covers(coupon, offer) || offer.price < cents(coupon.min_amount)) return 0
  const value = Number(coupon.couponAmout.value)
  const discount = coupon.type === 2 ? Math.floor((offer.deposit * (10 - value)) / 10) : cents(value)
  // no provider takes a payment of nothing
  return discount < offer.deposit ? discount : 0
}

/** The customer's coupons that lower this price, the best first. */
export const usableCoupons = (world: World, userId: number, offer: Offer) =>
  ownCoupons(world, userId)
    .map((own) => ({ own, discount: discountOf(own.coupon, offer) }))
    .filter(({ own, discount }) => discount > 0 && useStateOf(world, own) === useState.usable)
    .toSorted((a, b) => b.discount - a.discount || a.own.until - b.own.until)

/** The coupons handed out for any of these offers. */
export const couponsFor = (offers: Offer[]): Coupon[] =>
  coupons.filter((coupon) => !rewards.has(coupon.id) && offers.some((offer) => discountOf(coupon, offer) > 0))

/** One copy for each customer. */
export const canClaim = (world: World, userId: number, { id }: Coupon): boolean =>
  !rewards.has(id) && !ownCoupons(world, userId).some(({ coupon }) => coupon.id === id)

/** "满600减80", "满1000享9折": in as few words as it takes. */
export const couponLabel = ({ type, min_amount, couponAmout }: Coupon): string =>
  `满${Number(min_amount)}${type === 2 ? `享${couponAmout.value}折` : `减${couponAmout.value}`}`

/** What a coupon shows of itself, wherever it is listed. */
export const couponFace = (coupon: Coupon) => {
  const general = !coupon.project_ids && !coupon.company_id && !coupon.company_ids && !coupon.cate_id && !coupon.store_id
  return {
    coupon_id: coupon.id,
    name: coupon.name,
    desc: coupon.desc,
    remark: coupon.remark,
    couponAmout: coupon.couponAmout,
    amount: Number(coupon.couponAmout.value).toFixed(2),
    minNote: cents(coupon.min_amount) ? `满${Number(coupon.min_amount)}元可用` : '无门槛',
    type: { value: coupon.type, name: coupon.type === 2 ? '折扣券' : '满减券' },
    platform: platforms.find(({ value }) => value === coupon.platform),
    /** 1: good for everything, so the home tab is where to use it. */
    pro_type: { value: coupon.platform === clinic && general ? 1 : 2 },
  }
}

/** A coupon to claim. */
export const couponRow = (world: World, userId: number, coupon: Coupon) => ({
  id: coupon.id,
  ...couponFace(coupon),
  atStr: `领取后${coupon.valid_days}天内有效`,
  get_status: canClaim(world, userId, coupon) ? 1 : 0,
})

/** What a page of goods says about their coupons: the one that takes off most speaks for all of them. */
export function couponSummary(offers: Offer[]) {
  const found = couponsFor(offers)
  const [best] = found.toSorted((one, other) => Number(other.type === 1) - Number(one.type === 1) || valueOf(other) - valueOf(one))
  if (!best) return { count: 0, str: '', amount: '' }
  const least = Number(best.min_amount)
  const { value, suffix } = best.couponAmout
  return { count: found.length, str: `${least ? `满${least}元` : '立'}${best.type === 1 ? '减' : '享'}`, amount: value + suffix }
}

const valueOf = ({ couponAmout }: Coupon) => Number(couponAmout.value)
