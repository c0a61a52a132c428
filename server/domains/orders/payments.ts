import { post, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { yuan } from '../../records/money'
import { newPayment } from '../simulated'
import { isPaid, orderOf, state, stateOf, takePayment, toPay } from './book'
import { stateNumber } from './views'

/** The app knows a refused payment order by this message and shows the number. */
const refusePayment = (status_code: number, reason: string) => refuse('Error', { status_code, sms: reason })

const paymentOrder = (path: string, provider: 'wxpay' | 'alipay') =>
  post(
    path,
    signedIn(({ world, userId, params }) => {
      const order = orderOf(world, userId, params.number('order_id'))
      if (!order) return refusePayment(4004, '订单不存在')
      if (order.taken_at) return refusePayment(4009, '订单已付款，请勿重复支付')
      if (stateOf(world, order) !== state.unpaid) return refusePayment(4010, '订单已关闭，请重新下单')
      return ok(newPayment(world, provider, { title: order.offer.name, amount: toPay(order) / 100, onPaid: () => takePayment(world, order) }))
    }),
  )

export const payments: Endpoint[] = [
  paymentOrder('/pay_wxapp', 'wxpay'),
  paymentOrder('/pay_alipayapp', 'alipay'),
  paymentOrder('/lifebeauty/pay_wxpayapp', 'wxpay'),
  paymentOrder('/lifebeauty/pay_alipayapp', 'alipay'),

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
