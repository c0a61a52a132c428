import type { World } from '../world'
import { clinicOffers, serviceOffer, type Offer } from './offers'
import { servicesOf } from './shops'
import { day, daysAgo, minute, minutesAgo } from './times'

const hour = 60 * minute

interface Seed {
  offer: Offer | undefined
  /** Before the world began. */
  age: number
  /** The customer's own coupon and what it took off, in cents. */
  coupon?: [id: number, discount: number]
  cancelled?: boolean
  /** How long after the order it was paid and used. */
  paid?: number
  used?: number
  reviewed?: boolean
  has_diary?: boolean
  refund?: { asked: number; made: number; reason: string }
}

/** The first member's half year with the app, oldest first: an order in every state, of both kinds. */
function seeds(world: World): Seed[] {
  const goods = (id: number, sku = 0) => clinicOffers(world, id)[sku]
  const service = (id: number) => serviceOffer(world, id)
  return [
    { offer: goods(32), age: 163 * day, paid: minute, used: day, reviewed: true },
    { offer: service(1035), age: 144 * day, paid: minute, used: day, reviewed: true },
    { offer: goods(1), age: 66 * day, paid: 4 * minute, used: 4 * day, reviewed: true, has_diary: true },
    { offer: goods(14), age: 52 * day },
    { offer: goods(2), age: 38 * day, coupon: [1, 6000], paid: 2 * minute, refund: { asked: day, made: 3 * day, reason: '太忙了，没时间前往' } },
    { offer: service(1069), age: 26 * day, coupon: [14, 1500], paid: minute, used: 3 * day, reviewed: true },
    { offer: goods(63), age: 21 * day, coupon: [9, 4000], paid: 2 * minute, used: 4 * day },
    { offer: service(1007), age: 17 * day, coupon: [19, 2000], paid: minute, used: 2 * day },
    { offer: goods(88), age: 14 * day, coupon: [11, 2500], paid: 3 * minute, used: day },
    { offer: goods(1), age: 9 * day, paid: minute, used: 3 * day, reviewed: true },
    { offer: service(1018), age: 8 * day, cancelled: true },
    { offer: goods(39), age: 5 * day, paid: 8 * minute },
    { offer: goods(3, 1), age: 3 * day, paid: minute },
    { offer: service(1002), age: 2 * day, paid: 2 * minute },
    { offer: goods(9), age: 30 * hour, paid: minute, refund: { asked: 27 * hour, made: 3 * day, reason: '商品拍错/拍多' } },
    { offer: service(1046), age: 25 * minute },
    { offer: goods(7), age: 8 * minute },
  ]
}

const firstOrder = 10001

/** Those of one platform; the ids count on through both. */
export const goodsOrderSeeds = (world: World, platform: Offer['platform']) =>
  seeds(world).flatMap(({ offer, age, coupon: [coupon_id, discount] = [0, 0], paid, used, refund, ...seed }, index) => {
    if (offer?.platform !== platform) return []
    const created_at = age < 2 * day ? world.startedAt - age : daysAgo(world, age / day)
    const after = (time: number | undefined) => (time ? created_at + time : 0)
    return {
      id: firstOrder + index,
      user_id: 1,
      offer,
      phone: '13800138001',
      coupon_id,
      discount,
      created_at,
      taken_at: after(paid),
      used_at: after(used),
      ...seed,
      ...(refund && { refund: { asked_at: after(refund.asked), made_at: after(refund.made), reason: refund.reason } }),
    }
  })

/** The shop whose owner people can log in as. */
const busyShop = 1
const firstCustomer = 9001
const customerCount = 36

/** What other people ordered there, oldest first: most were redeemed, the latest still wait for their visit or their payment. */
export function shopCustomerSeeds(world: World) {
  const menu = servicesOf(world, busyShop)
  return Array.from({ length: customerCount }, (_, index) => {
    const offer = serviceOffer(world, menu[(index * 5) % menu.length]?.id ?? 0)
    const left = customerCount - index
    const created_at = left > 2 ? daysAgo(world, (left * 38) / 24) : minutesAgo(world, left * 7)
    const paid = left > 2 && left % 9 !== 0
    const mobile = `138${String(26_400_000 + index * 7919).padStart(8, '0')}`
    return offer
      ? [
          {
            id: firstCustomer + index,
            user_id: 13 + index,
            offer,
            phone: mobile,
            created_at,
            taken_at: paid ? created_at + minute : 0,
            used_at: paid && left > 9 ? created_at + 23 * hour : 0,
          },
        ]
      : []
  }).flat()
}

/** Friends whom the first member invited: one has been to the clinic, one has only paid. */
export const friendOrderSeeds = (world: World) =>
  [
    { id: 9101, user_id: 75, offer: clinicOffers(world, 32)[0], paid: 12 * day, used: 9.02 * day },
    { id: 9102, user_id: 19, offer: clinicOffers(world, 1)[0], paid: 1.5 * day, used: 0 },
  ].flatMap(({ offer, paid, used, ...seed }) => {
    if (!offer) return []
    const taken_at = world.startedAt - paid
    return [{ ...seed, offer, phone: `138001380${seed.user_id}`, created_at: taken_at - minute, taken_at, used_at: used && world.startedAt - used }]
  })
