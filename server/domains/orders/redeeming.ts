import { get, post, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { treatmentOrders } from '../../records/goods-orders'
import { yuan } from '../../records/money'
import { balance, state, stateOf, toPay, use, type Order } from '../../records/orders'
import type { World } from '../../world'
import { goodsOf, orderNumber } from './views'

/** Accounts of this type stand at a clinic's counter. */
const redeemer = 2

/** The order if this person may redeem it, else the reason why not. */
function redeemable(world: World, userId: number, id: number): Order | string {
  const person = accountOf(world, userId)
  if (person?.type !== redeemer) return '您没有核销权限'
  const order = treatmentOrders.all(world).find((one) => one.id === id && one.offer.seller.id === person.company_id)
  if (!order) return '未找到本机构的订单'
  const now = stateOf(world, order)
  if (now === state.used) return '该订单已核销'
  return now === state.paid ? order : '该订单不可核销'
}

export const redeeming: Endpoint[] = [
  get(
    '/order_verify_detail',
    signedIn(({ world, userId, params }) => {
      const order = redeemable(world, userId, params.number('order_id'))
      if (typeof order === 'string') return refuse('Error', { status_code: { sms: order } })
      return ok(
        {
          id: order.id,
          order_no: orderNumber(order),
          goods: [goodsOf(order.offer)],
          buyer: { name: accountOf(world, order.user_id)?.name ?? '' },
          user_phone: order.phone,
          deposit_price: yuan(toPay(order)),
          pay_to_hospital: yuan(balance(order)),
          verify: { verify_code: order.code },
        },
        { message: 'Success' },
      )
    }),
  ),

  post(
    '/order_verify',
    signedIn(({ world, userId, params }) => {
      const order = redeemable(world, userId, params.number('order_id'))
      if (typeof order === 'string') return refuse(order)
      if (params.text('verify_code') !== order.code) return refuse('预约码不正确')
      use(world, order)
      return ok(null, { message: '验证成功' })
    }),
  ),
]
