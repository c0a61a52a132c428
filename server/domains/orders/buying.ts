import { isMobile } from '../../records/accounts'
import { goodsOrdersOf, type treatmentOrders } from '../../records/goods-orders'
import type { Offer } from '../../records/offers'
import { state, stateOf, type Order } from '../../records/orders'
import type { World } from '../../world'
import { priceOf } from './pricing'

/** So that nobody reserves what they don't mean to pay. */
const mostUnpaid = 5

/** What the app tells a customer who has to pay or cancel first; empty for everybody else. */
export const unpaidLimit = (world: World, userId: number): string =>
  goodsOrdersOf(world, userId).filter((order) => stateOf(world, order) === state.unpaid).length < mostUnpaid
    ? ''
    : `您有${mostUnpaid}笔订单待付款，请先付款或取消后再下单`

/** The new order, or the reason why there is none. Without a coupon named, the customer was shown a price without one. */
export function buy(
  world: World,
  { place }: typeof treatmentOrders,
  user_id: number,
  { offer, phone, coupon }: { offer: Offer; phone: string; coupon: number },
): Order | string {
  if (!isMobile(phone)) return '手机号格式有误'
  const price = priceOf(world, user_id, offer, { best: false, coupon })
  if (!price) return '优惠券已使用或已过期，请重新选择'
  const { coupon_id, discount } = price
  return place(world, { user_id, offer, phone, coupon_id, discount })
}
