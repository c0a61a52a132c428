import { marketingCheck } from '@/api/group-buy'
import { orderInfo } from '@/api/order'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { PaymentState } from '@/api/types/order'
import { bargainOrders1 } from '@/api/user-centre'
import { heard } from '@/shared/changes/answer'
import { orderStatus } from '@/shared/orders/order-state'

/** Who knows of the payment. By name, so that it can be asked for when the page that took the money is gone. */
const askers = {
  order: (order_id) => orderInfo({ order_id }),
  campaign: (order_id) => marketingCheck('/marketing/orders/:id', order_id),
  clinicGroup: (order_id) => marketingCheck('/company/group_order_status/:id', order_id),
  prize: (order_id) => bargainOrders1(order_id),
} satisfies Record<string, (order_id: Id) => Promise<HttpReply<Reply<Partial<PaymentState> | null>>>>

export type PaymentKind = keyof typeof askers

/** "returned": nothing was bought, the money came too late and goes back. */
export type PaymentOutcome = 'paid' | 'returned'
export interface KnownPayment {
  outcome: PaymentOutcome
  /** What the person reads of it. */
  words: string
}

/** What the server knows of a payment; nothing while it knows of none. Rejects when it can't be asked: a refusal, as of an order that is gone, tells of none. */
export async function readPayment(kind: PaymentKind, order_id: Id): Promise<KnownPayment | undefined> {
  const reply = await heard<Reply<Partial<PaymentState> | null>>(askers[kind](order_id))
  if (!reply) throw new Error('Nobody knows of it')
  const state = reply.data
  if (Number(state?.is_pay) !== 1) return undefined
  if (state?.order_status !== orderStatus.refund) return { outcome: 'paid', words: '支付成功' }
  return { outcome: 'returned', words: `${state.note || '订单已关闭'}，款项将原路退回` }
}
