import { get, post, signedIn, type Call, type Endpoint } from '../../frame/endpoints'
import { ok, refuse, type Body } from '../../frame/reply'
import { isMobile } from '../../records/accounts'
import { flashOffer, flashOrders, soldOutFor } from '../../records/flash-orders'
import { flashSales } from '../../records/flash-sale'
import { closedTo, groupBuyBehind, groupOffer, groupOrders } from '../../records/group-orders'
import { isPaid, orderOf, stateOf, type Order } from '../../records/orders'
import { paymentReply, refusePayment } from '../../records/payments'

/** How the app names the two kinds of campaign. */
const kind = { groupBuy: 1, flashSale: 2 }

type Buyer = Pick<Order, 'user_id' | 'phone' | 'buyer'>

/** Places an order, or says why it can't. */
function order(call: Call): Order | string {
  const { params, userId } = call
  const buyer = { user_id: userId, phone: params.text('mobile'), buyer: { name: params.text('name').slice(0, 50), city: params.text('city').slice(0, 100) } }
  if (!buyer.buyer.name) return '请填写姓名'
  if (!isMobile(buyer.phone)) return '手机号格式有误'
  return params.number('from') === kind.flashSale ? orderFlash(call, buyer) : orderGroup(call, buyer)
}

function orderGroup({ world, params, userId }: Call, buyer: Buyer): Order | string {
  const groupBuy = groupBuyBehind(world, params.number('id'))
  const offer = groupBuy?.type === 'platform' && groupOffer(world, groupBuy)
  if (!groupBuy || !offer) return '该活动不存在'
  const group_id = params.number('group_id')
  return closedTo(world, groupBuy, group_id, userId) || groupOrders.place(world, { ...buyer, offer, groupon_id: groupBuy.id, group_id })
}

function orderFlash({ world, params, userId }: Call, buyer: Buyer): Order | string {
  const seckill_id = params.number('id')
  const { current } = flashSales(world)
  const goods = current.goods.find(({ id }) => id === seckill_id)
  const offer = goods && flashOffer(world, goods)
  return soldOutFor(world, seckill_id, userId) || (offer ? flashOrders.place(world, { ...buyer, offer, seckill_id, sale_at: current.starts_at }) : '商品已下架')
}

/** What the app shows beside the reason. */
const closed = 4010

function pay(call: Call): Body {
  const placed = order(call)
  if (typeof placed === 'string') return refusePayment(closed, placed)
  return paymentReply(call.world, placed, call.params.number('pay_type') === 1 ? 'alipay' : 'wxpay', (pay_data) => ({ order_id: placed.id, pay_data }))
}

export const buying: Endpoint[] = [
  post('/marketing/orders', signedIn(pay)),

  get(
    '/marketing/orders/:id',
    signedIn(({ world, userId, params }) => {
      const placed = orderOf(world, userId, params.number('id'))
      if (!placed) return refuse('订单不存在')
      return ok({ is_pay: Number(isPaid(world, placed)), order_status: stateOf(world, placed), note: placed.refund?.reason ?? '' })
    }),
  ),
]
