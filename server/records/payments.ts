import type { Reply } from '@/api/types/reply'
import type { PaymentState, ProviderOrder } from '@/api/types/order'
import { randomBytes } from 'node:crypto'
import { ok, refuse, type Refusal } from '../frame/reply'
import { perWorld, type World } from '../world'
import { isPaid, state, stateOf, takePayment, toPay, type Order } from './orders'

/** The providers that take people's money, and what the platform asked them to take. */

export type PaymentProvider = 'wxpay' | 'alipay'

interface Bill {
  title: string
  /** In yuan. */
  amount: number
  /** Runs once, when the provider has taken the money. */
  onPaid: () => void
}

const bills = perWorld(() => new Map<string, Bill & { provider: PaymentProvider; taken: boolean }>())

/** Announces a payment to its provider. The answer is the order info that the app hands to the provider's own app. */
export function newPayment(world: World, provider: PaymentProvider, bill: Bill): ProviderOrder {
  const id = randomBytes(18).toString('base64url')
  bills(world).set(id, { ...bill, provider, taken: false })
  return provider === 'wxpay'
    ? { prepayid: id, package: 'Sign=WXPay', timestamp: Math.floor(world.now() / 1000) }
    : new URLSearchParams({ out_trade_no: id, total_amount: bill.amount.toFixed(2) }).toString()
}

/** What the provider still has to take for this order info, if it is one of its own. */
export function openBill(world: World, provider: string, orderInfo: unknown) {
  const id = typeof orderInfo === 'string' ? new URLSearchParams(orderInfo).get('out_trade_no') : (orderInfo as { prepayid?: unknown } | undefined)?.prepayid
  const bill = bills(world).get(String(id))
  return bill?.provider === provider && !bill.taken ? bill : undefined
}

/** The app knows a refused payment by this message and shows the number. */
export const refusePayment = (code: number, reason: string) => refuse('Error', { code, sms: reason })

/** Answers a call that wants to pay an order. `data` puts the order info where that endpoint has it. */
export function paymentReply<Data>(
  world: World,
  order: Order | undefined,
  provider: PaymentProvider,
  data: (orderInfo: ProviderOrder) => Data,
): Refusal | Reply<Data> {
  if (!order) return refusePayment(4004, '订单不存在')
  if (order.taken_at) return refusePayment(4009, '订单已付款，请勿重复支付')
  if (stateOf(world, order) !== state.unpaid) return refusePayment(4010, '订单已关闭，请重新下单')
  const orderInfo = newPayment(world, provider, { title: order.offer.name, amount: toPay(order) / 100, onPaid: () => takePayment(world, order) })
  return { code: 0, message: '', data: data(orderInfo) }
}

/** Answers a page that asks whether the platform has heard of a payment. */
export const paymentState = (world: World, order: Order | undefined): Refusal | Reply<Partial<PaymentState>> =>
  order ? ok({ is_pay: Number(isPaid(world, order)), order_status: stateOf(world, order), note: order.refund?.reason ?? '' }) : refuse('订单不存在')
