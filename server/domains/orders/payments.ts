import { post, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { yuan } from '../../records/money'
import { isPaid, orderOf, toPay } from '../../records/orders'
import { paymentReply, type PaymentProvider } from '../../records/payments'
import { stateNumber } from './views'

const payWith = (path: string, provider: PaymentProvider) =>
  post(
    path,
    signedIn(({ world, userId, params }) => paymentReply(world, orderOf(world, userId, params.number('order_id')), provider)),
  )

export const payments: Endpoint[] = [
  payWith('/pay_wxapp', 'wxpay'),
  payWith('/pay_alipayapp', 'alipay'),
  payWith('/lifebeauty/pay_wxpayapp', 'wxpay'),
  payWith('/lifebeauty/pay_alipayapp', 'alipay'),

  /** What a pay page polls, whichever kind of order it is. */
  post(
    '/order_info',
    signedIn(({ world, userId, params }) => {
      const order = orderOf(world, userId, params.number('order_id'))
      if (!order) return refuse('订单不存在')
      return ok({ id: order.id, need_pay: yuan(toPay(order)), is_pay: isPaid(world, order) ? 1 : 0, order_status: stateNumber(world, order) })
    }),
  ),
]
