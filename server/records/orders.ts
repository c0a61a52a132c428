import { randomInt } from 'node:crypto'
import { doAt, perWorld, type World } from '../world'
import type { Offer } from './offers'
import { dateText, day, minute, second } from './times'

/**
 * One order of anything that people buy. All kinds are paid, cancelled, refunded and redeemed alike;
 * what a kind does its own way stands in its `orderKind`. Times are milliseconds, 0 for "not yet"; sums are cents.
 */
export interface Order {
  id: number
  /** The name of its kind. */
  kind: string
  user_id: number
  offer: Offer
  phone: string
  /** Who comes, and where from. Only campaigns ask for it. */
  buyer?: { name: string; city: string }
  /** The customer's own coupon, 0 for none. */
  coupon_id: number
  discount: number
  created_at: number
  /** When the payment provider took the money. */
  taken_at: number
  /** What came in although the order was paid already; it went back at once. */
  returned: number
  cancelled: boolean
  used_at: number
  reviewed: boolean
  has_diary: boolean
  /** What the customer shows at the counter. */
  code: string
  refund?: Refund
}

export interface Refund {
  asked_at: number
  /** When the money is back; later than now while the refund is under way. */
  made_at: number
  reason: string
}

export interface OrderKind<Details = unknown> {
  name: string
  /** An hour when nothing else is said. */
  timeToPay?: number
  /** The money is here. A text says why there is nothing to give for it any more: then it goes back. */
  paid?: (world: World, order: Order & Details) => string | void
  used?: (world: World, order: Order & Details) => void
  /** It was cancelled, not paid in time, or refunded: what was kept for it is free again. */
  dropped?: (world: World, order: Order & Details) => void
  /** What people had ordered before the world began, oldest first. */
  seeds?: (world: World) => Seed<Details>[]
}

type Placed = Pick<Order, 'user_id' | 'offer' | 'phone'> & Partial<Pick<Order, 'buyer' | 'coupon_id' | 'discount'>>
type Seed<Details> = Pick<Order, 'id' | 'created_at'> & Placed & Partial<Order> & Details

export const state = { unpaid: 0, paid: 3, used: 10, cancelled: -1, expired: -2, refund: -4 } as const
export type State = (typeof state)[keyof typeof state]

/** For which a paid order can be used. */
export const timeToUse = 90 * day
/** How long the platform takes to hear of a payment. */
const timeToConfirm = 3 * second
const timeToRefund = 5 * second

/** Details are only known to the kind itself. */
type AnyKind = Omit<OrderKind<never>, 'seeds'> & Pick<OrderKind, 'seeds'>

const kinds = new Map<string, AnyKind>()

/** Declares a kind of order, and gives access to the orders of this kind. `Details` are the fields that only they have. */
export function orderKind<Details = unknown>(kind: OrderKind<NoInfer<Details>>) {
  kinds.set(kind.name, kind)
  const isOfKind = (order: Order): order is Order & Details => order.kind === kind.name
  return {
    place: (world: World, placed: Placed & Details) => {
      const order = complete(kind.name, { ...placed, id: nextId(world), created_at: world.now() })
      book(world).set(order.id, order)
      if (toPay(order) === 0) accept(world, order, world.now() - timeToConfirm)
      else doAt(world, order.created_at + timeToPay(order), () => void (stateOf(world, order) === state.expired && kind.dropped?.(world, order)))
      return order
    },
    /** The order with this id if it is this customer's and of this kind. */
    find: (world: World, userId: number, id: number) => {
      const order = orderOf(world, userId, id)
      return order && isOfKind(order) ? order : undefined
    },
    /** A customer's, newest first. */
    of: (world: World, userId: number) => ordersOf(world, userId).filter(isOfKind),
    all: (world: World) => allOrders(world).filter(isOfKind),
  }
}

const book = perWorld((world) => {
  const seeded = [...kinds.values()].flatMap(({ name, seeds }) => seeds?.(world).map((seed) => complete(name, seed)) ?? [])
  return new Map(seeded.map((order) => [order.id, order]))
})

const complete = <Given extends Seed<unknown>>(kind: string, given: Given): Order & Given => ({
  coupon_id: 0,
  discount: 0,
  taken_at: 0,
  returned: 0,
  cancelled: false,
  used_at: 0,
  reviewed: false,
  has_diary: false,
  code: newCode(),
  ...given,
  kind,
})

/** Whoever shows it gets the treatment: it must not be guessed. */
export const newCode = () => Array.from({ length: 12 }, () => randomInt(10)).join('')

const nextId = (world: World) => Math.max(...book(world).keys()) + 1

export const allOrders = (world: World): Order[] => [...book(world).values()]

/** Newest first. */
export const ordersOf = (world: World, userId: number): Order[] =>
  allOrders(world)
    .filter((order) => order.user_id === userId)
    .toSorted((a, b) => b.created_at - a.created_at || b.id - a.id)

/** The order with this id if it is this customer's, whatever its kind. */
export function orderOf(world: World, userId: number, id: number): Order | undefined {
  const order = book(world).get(id)
  return order?.user_id === userId ? order : undefined
}

const kindOf = ({ kind }: Order) => kinds.get(kind)

const timeToPay = (order: Order) => kindOf(order)?.timeToPay ?? 60 * minute

/** A state that only time brings about is worked out when somebody asks. */
export function stateOf(world: World, order: Order): State {
  if (order.refund) return state.refund
  if (order.used_at) return state.used
  if (order.cancelled) return state.cancelled
  if (order.taken_at) return world.now() >= order.taken_at + timeToConfirm ? state.paid : state.unpaid
  return world.now() >= order.created_at + timeToPay(order) ? state.expired : state.unpaid
}

export const isRefunded = (world: World, order: Order) => Boolean(order.refund && order.refund.made_at <= world.now())

export const isPaid = (world: World, order: Order) => {
  const now = stateOf(world, order)
  return now === state.paid || now === state.used || now === state.refund
}

/** The number that people read out on the phone. */
export const orderNumber = ({ id, created_at }: Pick<Order, 'id' | 'created_at'>) => `${dateText(created_at).replaceAll('-', '')}${String(id).padStart(8, '0')}`

/** What is paid in the app. */
export const toPay = (order: Order) => order.offer.deposit - order.discount

/** What is left to pay at the clinic. */
export const balance = ({ offer }: Order) => offer.price - offer.deposit

/** The provider has taken the money. What comes too late or a second time goes back. */
export function takePayment(world: World, order: Order) {
  if (order.taken_at) order.returned += toPay(order)
  else if (stateOf(world, order) === state.unpaid) accept(world, order, world.now())
  else giveBack(world, order, '付款时订单已关闭')
}

function accept(world: World, order: Order, taken_at: number) {
  const refusal = kindOf(order)?.paid?.(world, order as never)
  if (refusal) giveBack(world, order, refusal)
  else order.taken_at = taken_at
}

/** For money that bought nothing. The order is closed for good: another one may have its coupon. */
function giveBack(world: World, order: Order, reason: string) {
  order.taken_at = world.now()
  order.cancelled = true
  sendBack(world, order, reason)
}

function sendBack(world: World, order: Order, reason: string) {
  const made_at = world.now() + timeToRefund
  order.refund = { asked_at: world.now(), made_at, reason }
  doAt(world, made_at, () => refunds.forEach((hear) => hear(world, order)))
}

export function cancel(world: World, order: Order) {
  order.cancelled = true
  kindOf(order)?.dropped?.(world, order as never)
}

/** Gives back the money of a paid order. */
export function refund(world: World, order: Order, reason: string) {
  sendBack(world, order, reason)
  kindOf(order)?.dropped?.(world, order as never)
}

type Heard = (world: World, order: Order) => void
const visits: Heard[] = []
const refunds: Heard[] = []

/** For what follows when a customer's money is back, whatever it was for. */
export const whenRefunded = (listener: Heard) => void refunds.push(listener)

/** For what follows a visit whatever was bought: whoever rewards it says so when it is loaded. */
export const whenUsed = (listener: Heard) => void visits.push(listener)

/** The customer got what was bought. */
export function use(world: World, order: Order) {
  order.used_at = world.now()
  kindOf(order)?.used?.(world, order as never)
  for (const hear of visits) hear(world, order)
}

/** What the customer paid for it altogether. */
export const paidFor = ({ offer, discount }: Order) => offer.price - discount

/** Whether the order keeps its coupon: a closed one gives it back, a refunded one does not. */
export const keepsCoupon = (world: World, order: Order) => order.coupon_id > 0 && !order.cancelled && stateOf(world, order) !== state.expired
