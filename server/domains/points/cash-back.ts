/*
 * Gives members Dewbit for what they paid once an order has been used, booked a day later; 259
 * yuan bring 25, and less than ten yuan bring nothing.
 */
import { bookDewbit, countEarlier } from '../../records/dewbit'
import { allOrders, paidFor, whenUsed, type Order } from '../../records/orders'
import { day } from '../../records/times'
import { doAt } from '../../world'

const source = '到院消费返 Dewbit'
/** One for every ten yuan, on the day after the visit. */
const earned = (order: Order) => Math.floor(paidFor(order) / 1000)
const later = day

whenUsed((world, order) => {
  if (earned(order) > 0) doAt(world, order.used_at + later, () => bookDewbit(world, order.user_id, earned(order), source))
})

// Orders used before the world began never pass through `whenUsed`, so they are reported here with
// the same amount and delay.
countEarlier((world) =>
  allOrders(world).flatMap((order) =>
    order.used_at && earned(order) > 0 ? [{ user_id: order.user_id, integral: earned(order), source, at: order.used_at + later, since: order.used_at }] : [],
  ),
)
