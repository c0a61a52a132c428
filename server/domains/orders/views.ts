import type { Refund, OrderRow } from '@/api/types/order'
import { printYuan, yuan } from '../../records/money'
import { isOffered, type Offer } from '../../records/offers'
import { balance, isRefunded, orderNumber, state, stateOf, toPay, type Order } from '../../records/orders'
import { dateTimeText } from '../../records/times'
import type { World } from '../../world'

/** How the API writes an order. The two kinds share what stands here. */

export const goodsOf = ({ goods_id, picture, name, price, deposit }: Offer) => ({
  goods_id,
  goods_img: picture,
  goods_name: name,
  goods_price: yuan(price),
  goods_num: 1,
  commission_rate: { a: yuan(deposit) },
})

export const refundOf = (world: World, order: Order): Refund | undefined =>
  order.refund ? { refund_status: isRefunded(world, order) ? 2 : 1, refund_other_reson: order.refund.reason, back_money: yuan(toPay(order)) } : undefined

/** The fields that both order details have. */
export const detailOf = (world: World, order: Order) => {
  const now = stateOf(world, order)
  return {
    id: order.id,
    order_no: orderNumber(order),
    created_at: dateTimeText(order.created_at),
    user_phone: order.phone,
    need_pay: yuan(toPay(order)),
    couponStr: order.discount ? `（已优惠¥${printYuan(order.discount)}）` : '',
    note: order.returned ? `您重复支付的¥${printYuan(order.returned)}已原路退回` : '',
    verify: now === state.paid || now === state.used ? { verify_code: order.code } : undefined,
  }
}

/** A closed order of a local shop has a number of its own. */
const closedAtShop = 97

export const stateNumber = (world: World, order: Order): number => {
  const now = stateOf(world, order)
  return now === state.cancelled && order.kind === 'service' ? closedAtShop : now
}

/** A row of the list that holds both kinds. */
export const rowOf = (world: World, order: Order): OrderRow => {
  const kind = order.kind === 'service' ? 1 : 0
  return {
    id: order.id,
    tabType: kind,
    table_type: kind,
    order_status: stateNumber(world, order),
    created_at: dateTimeText(order.created_at),
    company: { id: order.offer.seller.id, name: order.offer.seller.name },
    detail: [goodsOf(order.offer)],
    need_pay: yuan(toPay(order)),
    pay_to_hospital: yuan(balance(order)),
    refund: refundOf(world, order),
    canBuyInfo: isOffered(world, order.offer) ? { status: 1, msg: '' } : { status: 0, msg: '商品已下架' },
    /** 0 offers to write a review, which only makes sense after the treatment. */
    is_comment: stateOf(world, order) === state.used && !order.reviewed ? 0 : 1,
    is_closed: 0,
  }
}
