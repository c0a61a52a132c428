/*
 * Starts payments for orders and reports how far they have come. The pay routes share one handler
 * and differ in path and provider, while the polled route looks the order up again on each call,
 * so its answer follows the state of the order at that moment.
 */
import { post, signedIn, type Call } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { yuan } from '../../records/money'
import { isPaid, orderOf, toPay } from '../../records/orders'
import { paymentReply, type PaymentProvider } from '../../records/payments'
import { stateNumber } from './views'

/**
 * The outer call runs while the route list is built and fixes the provider; the inner function
 * runs for each request.
 */
const payBy =
  (provider: PaymentProvider) =>
  ({ world, userId, params }: Call<'order_id'>) =>
    paymentReply(world, orderOf(world, userId, params.number('order_id')), provider, (orderInfo) => orderInfo)

export const payments = [
  post('/pay_wxapp', signedIn(payBy('wxpay'))),
  post('/pay_alipayapp', signedIn(payBy('alipay'))),
  post('/lifebeauty/pay_wxpayapp', signedIn(payBy('wxpay'))),
  post('/lifebeauty/pay_alipayapp', signedIn(payBy('alipay'))),

  /** What a pay page polls, whichever kind of order it is. */
  post(
    '/order_info',
    signedIn(({ world, userId, params }) => {
      const order = orderOf(world, userId, params.number('order_id'))
      if (!order) return refuse('订单不存在')
      return ok({ need_pay: yuan(toPay(order)), is_pay: isPaid(world, order) ? 1 : 0, order_status: stateNumber(world, order) })
    }),
  ),
]
