/*
 * Answers the app's calls for clinic orders: settling shows a price, adding places the order, and
 * the rest show, cancel or refund one. Settling stores nothing, so adding looks up the offer and
 * works out the price again from what the app sends. Orders are looked up together with the user's
 * id, so somebody else's order gets the same answer as one that does not exist. Rules that turn a
 * request down come back as text, which becomes the refusal.
 */
import { post, signedIn } from '../../frame/endpoints'
import { Params } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { treatmentOrders } from '../../records/goods-orders'
import { yuan } from '../../records/money'
import { clinicOffers, isOffered } from '../../records/offers'
import type { World } from '../../world'
import { buy, unpaidLimit } from './buying'
import { askForRefund, askToCancel } from './changes'
import { priceOf } from './pricing'
import { detailOf, goodsOf, refundOf, stateNumber } from './views'

/** The app sends a list of goods that always holds one. */
function offerIn(world: World, params: Params<'goods_id'>) {
  // Spreading the list into an object gives its first item the key "0", so Params can read it like
  // a named field; further items are ignored.
  const { id, sku } = new Params<'0'>({ ...params.list('goods_id') }).record('0')
  return clinicOffers(world, Number(id)).find((offer) => offer.sku_id === Number(sku) && isOffered(world, offer))
}

export const clinicOrders = [
  post(
    '/order_settle',
    signedIn(({ world, userId, params }) => {
      const offer = offerIn(world, params)
      if (!offer) return refuse('商品已下架')
      // The best coupon is chosen only if coupon_id is absent; a value that names no coupon, such
      // as -1, still counts as the customer's choice.
      const price = priceOf(world, userId, offer, { best: !params.has('coupon_id'), coupon: params.number('coupon_id') })
      if (!price) return refuse('这张优惠券不能用于此订单')
      // For a price of 1880.00, a deposit of 190.00 and 120.00 off, 1690.00 is left for the clinic
      // and 70.00 is due now.
      return ok({
        detail: [goodsOf(offer)],
        total_money: yuan(offer.deposit),
        pay_to_hospital: yuan(offer.price - offer.deposit),
        need_pay: yuan(offer.deposit - price.discount),
        couponInfo: price.couponInfo,
        coupons: price.coupon_id ? [{ coupons_id: price.coupon_id }] : [],
      })
    }),
  ),

  post(
    '/order_add',
    signedIn(({ world, userId, params }) => {
      const offer = offerIn(world, params)
      if (!offer) return refuse('商品已下架')
      const sms = unpaidLimit(world, userId)
      // Too many unpaid orders is answered as a success with order_id -1, and the text for the
      // customer travels in sms.
      if (sms) return ok({ order_id: -1 }, { sms })
      const order = buy(world, treatmentOrders, userId, { offer, phone: params.text('user_phone'), coupon: params.number('coupon_id') })
      // A string is the reason why nothing was placed.
      return typeof order === 'string' ? refuse(order) : ok({ order_id: order.id })
    }),
  ),

  post(
    '/order_detail',
    signedIn(({ world, userId, params }) => {
      const order = treatmentOrders.find(world, userId, params.number('order_id'))
      if (!order) return refuse('订单不存在')
      const { name, address, id } = order.offer.seller
      return ok({
        ...detailOf(world, order),
        order_status: stateNumber(world, order),
        detail: [goodsOf(order.offer)],
        refund: refundOf(world, order),
        company: { id, name, address },
        validity_note: '（逾期可退）',
      })
    }),
  ),

  post(
    '/closeOrder',
    signedIn(({ world, userId, params }) => {
      const order = treatmentOrders.find(world, userId, params.number('order_id'))
      const reason = order ? askToCancel(world, order) : '订单不存在'
      return reason ? refuse(reason) : ok(null, { message: '订单已取消' })
    }),
  ),

  post(
    '/refund',
    signedIn(({ world, userId, params }) => {
      const order = treatmentOrders.find(world, userId, params.number('order_id'))
      // The customer's own words are cut to 300 characters before they are stored.
      const reason = order ? askForRefund(world, order, params.text('refund_other_reson').slice(0, 300)) : '订单不存在'
      return reason ? refuse(reason) : ok(null, { message: 'Success' })
    }),
  ),
]
