import { randomInt } from 'node:crypto'
import { day, minute } from '../../records/times'
import { perWorld, type World } from '../../world'
import type { Offer } from './offers'
import { seededOrders } from './seeds'

export interface Refund {
  asked_at: number
  /** When the money is back; later than now while the refund is under way. */
  made_at: number
  reason: string
}

/** Times are milliseconds, 0 for "not yet"; sums are cents. */
export interface Order {
  id: number
  user_id: number
  offer: Offer
  phone: string
  /** The customer's own coupon, 0 for none. */
  coupon_id: number
  discount: number
  created_at: number
  /** When the payment provider took the money. */
  taken_at: number
  cancelled: boolean
  used_at: number
  reviewed: boolean
  has_diary: boolean
  /** What the customer shows at the counter. */
  code: string
  refund?: Refund
}

export const state = { unpaid: 0, paid: 3, used: 10, cancelled: -1, expired: -2, refund: -4 } as const
export type State = (typeof state)[keyof typeof state]

const second = 1000
export const timeToPay = 60 * minute
/** For which a paid order can be used. */
export const timeToUse = 90 * day
/** How long the platform takes to hear of a payment. */
const timeToConfirm = 3 * second
const timeToRefund = 5 * second

const book = perWorld((world) => {
  const orders = new Map<number, Order>()
  for (const order of seededOrders(world)) orders.set(order.id, { ...order, code: newCode() })
  return orders
})

/** A state that only time brings about is worked out when somebody asks. */
export function stateOf(world: World, order: Order): State {
  if (order.refund) return state.refund
  if (order.used_at) return state.used
  if (order.cancelled) return state.cancelled
  if (order.taken_at) return world.now() >= order.taken_at + timeToConfirm ? state.paid : state.unpaid
  return world.now() >= order.created_at + timeToPay ? state.expired : state.unpaid
}

export const isRefunded = (world: World, order: Order) => Boolean(order.refund && order.refund.made_at <= world.now())

export const isPaid = (world: World, order: Order) => {
  const now = stateOf(world, order)
  return now === state.paid || now === state.used || now === state.refund
}

/** What is paid in the app. */
export const toPay = (order: Order) => order.offer.deposit - order.discount

/** What is left to pay at the clinic. */
export const balance = ({ offer }: Order) => offer.price - offer.deposit

/** Newest first. */
export const ordersOf = (world: World, userId: number): Order[] =>
  [...book(world).values()]
    .filter((order) => order.user_id === userId)
    .toSorted((a, b) => b.created_at - a.created_at || b.id - a.id)

export const ordersInState = (world: World, userId: number, asked: State): Order[] =>
  ordersOf(world, userId).filter((order) => stateOf(world, order) === asked)

/** The order with this id if it is this customer's. */
export function orderOf(world: World, userId: number, id: number): Order | undefined {
  const order = book(world).get(id)
  return order?.user_id === userId ? order : undefined
}

export const orderById = (world: World, id: number): Order | undefined => book(world).get(id)

export function placeOrder(world: World, placed: Pick<Order, 'user_id' | 'offer' | 'phone' | 'coupon_id' | 'discount'>): Order {
  const orders = book(world)
  const order: Order = {
    ...placed,
    id: Math.max(...orders.keys()) + 1,
    created_at: world.now(),
    taken_at: 0,
    cancelled: false,
    used_at: 0,
    reviewed: false,
    has_diary: false,
    code: newCode(),
  }
  // without a deposit there is nothing to wait for
  if (toPay(order) === 0) order.taken_at = world.now() - timeToConfirm
  orders.set(order.id, order)
  return order
}

/** Money that comes too late, or a second time, goes back to the customer. */
export function takePayment(world: World, order: Order) {
  if (order.taken_at) return
  const isLate = stateOf(world, order) !== state.unpaid
  order.taken_at = world.now()
  if (!isLate) return
  // An order that only ran out is closed for good now: another one may have its coupon
  order.cancelled = true
  refund(world, order, '付款时订单已关闭')
}

export function refund(world: World, order: Order, reason: string) {
  order.refund = { asked_at: world.now(), made_at: world.now() + timeToRefund, reason }
}

/** Whether the order keeps its coupon: a closed one gives it back, a refunded one does not. */
export const keepsCoupon = (world: World, order: Order) => order.coupon_id > 0 && !order.cancelled && stateOf(world, order) !== state.expired

/** Whoever shows it gets the treatment: it must not be guessed. */
function newCode() {
  return Array.from({ length: 12 }, () => randomInt(10)).join('')
}
