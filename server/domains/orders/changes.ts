/*
 * Decides whether an order may be cancelled or refunded, and makes the change only after all
 * checks have passed.
 */
import { cancel, isRefunded, refund, state, stateOf, type Order } from '../../records/orders'
import { day } from '../../records/times'
import type { World } from '../../world'

/** Each answers with the reason why not, or with nothing when it is done. */

export function askToCancel(world: World, order: Order): string {
  if (stateOf(world, order) !== state.unpaid) return '订单状态已变化，不能取消'
  // Money just taken may not show in the state yet, so taken_at has to be asked as well.
  if (order.taken_at) return '正在确认付款，暂不能取消'
  cancel(world, order)
  return ''
}

export function askForRefund(world: World, order: Order, reason: string): string {
  const now = stateOf(world, order)
  if (now === state.refund) return isRefunded(world, order) ? '订单已退款' : '退款申请已提交，请耐心等待'
  if (now === state.used) return '订单已核销，不能退款'
  if (now !== state.paid) return '订单未付款，不能退款'
  if (!order.offer.deposit) return '订单没有预约金，无需退款'
  // A refund exactly one day after payment still goes through.
  if (order.offer.keepsTime && world.now() > order.taken_at + day) return '商家已为您预留时间，退款请联系客服办理'
  refund(world, order, reason)
  return ''
}
