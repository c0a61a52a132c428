import { isServerTimeKnown } from '@/api/server-time'
import type { OrderRow, Refund } from '@/api/types/order'
import { timeOf, twoDigits } from '@/shared/time/dates'

/** What the server's state codes mean. Local shops have a code of their own for a closed order. */
export const orderStatus = { unpaid: 0, paid: 3, used: 10, closed: -1, expired: -2, refund: -4, closedAtShop: 97 } as const

/** Orders of a clinic's goods have this number; any other belongs to a local shop. */
export const clinicOrder = 0

/** How the state of an order reads. */
export interface OrderTip {
  stateTip: string
  stateTipColor: string
}

/** The part of an order that its state follows from. */
export interface OrderRecord {
  order_status: number
  created_at: string
  refund?: Refund | null
}

const marked = 'var(--color-brand-deep)'
const faded = 'var(--color-text-muted)'
const closed: OrderTip = { stateTip: '订单已关闭', stateTipColor: faded }

const tips: Record<number, OrderTip> = {
  [orderStatus.paid]: { stateTip: '待使用', stateTipColor: marked },
  [orderStatus.used]: { stateTip: '已使用', stateTipColor: marked },
  [orderStatus.closed]: closed,
  [orderStatus.closedAtShop]: closed,
  [orderStatus.expired]: { stateTip: '超时未支付', stateTipColor: marked },
}

export const refundTip = (refund?: Refund | null): OrderTip => ({ stateTip: refund?.refund_status === 1 ? '退款中' : '已退款', stateTipColor: marked })

/** The provider has the money, and the server has yet to hear of it. */
export const confirmingTip: OrderTip = { stateTip: '正在确认支付结果', stateTipColor: marked }

const timeToPay = 3_600_000
/** Clocks of phones are often wrong, but hardly ever by more. */
const mostWrong = () => (isServerTimeKnown() ? 0 : 3 * timeToPay)

/** Its server may have closed it: it is time to ask. */
export const seemsOverdue = (created_at: string, now: number) => now - timeOf(created_at) >= timeToPay

/** Some servers leave an order unpaid for ever. */
export const stateAt = ({ order_status, created_at }: OrderRecord, now: number): number =>
  order_status === orderStatus.unpaid && now - timeOf(created_at) >= timeToPay + mostWrong() ? orderStatus.expired : order_status

/** How long an unpaid order is kept, as far as the phone can tell. */
function unpaidText(created_at: string, now: number): string {
  const left = timeToPay - (now - timeOf(created_at))
  // By a clock that is slow, even more than the hour would be left
  return left > 0 ? `剩余付款时间${twoDigits(Math.min(Math.floor(left / 60_000), 59))}分钟` : '待付款'
}

/** How the state reads at this moment. */
export function tipAt(order: OrderRecord, now: number): OrderTip {
  const { created_at, refund } = order
  const order_status = stateAt(order, now)
  if (order_status === orderStatus.refund) return refundTip(refund)
  if (order_status === orderStatus.unpaid) return { stateTip: unpaidText(created_at, now), stateTipColor: marked }
  return tips[order_status] ?? { stateTip: '', stateTipColor: marked }
}

/** What an order in a list offers, in the order of its buttons. */
export type OrderAction = 'pay' | 'buyAgain' | 'call' | 'review'

type Offering = Pick<OrderRow, 'order_status' | 'canBuyInfo' | 'is_comment'>

export function actionsOf({ order_status, canBuyInfo, is_comment }: Offering, { toReview = false } = {}): OrderAction[] {
  const isOver = order_status >= 5 || ([orderStatus.closed, orderStatus.expired, orderStatus.refund] as number[]).includes(order_status)
  const offers: Record<OrderAction, boolean> = {
    pay: order_status === orderStatus.unpaid,
    buyAgain: isOver && !toReview && canBuyInfo?.status === 1,
    call: order_status === orderStatus.paid,
    review: is_comment === 0,
  }
  return (Object.keys(offers) as OrderAction[]).filter((action) => offers[action])
}

/** What its own page offers next: to pay, or, from the payment until the treatment, to get the money back. */
export function nextStepOf({ order_status }: Pick<OrderRow, 'order_status'>): 'pay' | 'refund' | undefined {
  if (order_status === orderStatus.unpaid) return 'pay'
  return order_status >= 1 && order_status <= 4 ? 'refund' : undefined
}
