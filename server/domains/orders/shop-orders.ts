/*
 * Serves orders of local shops from the quote through ordering and details to cancelling and
 * refunding. The quote and the order each look up the offer and price it on their own, so nothing
 * is carried from one to the other but what the app sends. The later routes look the order up with
 * the caller's user id. Helpers such as `buy` and `askForRefund` report trouble as a text, which
 * the handlers turn into a reply.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { serviceOrders } from '../../records/goods-orders'
import { yuan } from '../../records/money'
import { isOffered, serviceOffer } from '../../records/offers'
import { isRefunded, timeToUse, toPay } from '../../records/orders'
import { dateText } from '../../records/times'
import { buy, unpaidLimit } from './buying'
import { askForRefund, askToCancel } from './changes'
import { priceOf } from './pricing'
import { detailOf, refundOf, stateNumber } from './views'

/** Orders of local shops: paid in full, with endpoints of their own. */

const stateNames: Record<number, string> = { 0: '待付款', 3: '待使用', 10: '已使用', 97: '订单已关闭', [-2]: '超时未支付', [-4]: '已退款' }

const ownReason = '99'
/**
 * The groups stand in the same order as `refund_reson_type` in the form: personal reasons first,
 * then those that lie with the shop. `reasonOf` searches both groups at once, so a value must not
 * mean two things; the one that occurs twice has the same name in both.
 */
const reasons = [
  [
    ['0', '计划有变，去不了'],
    ['1', '拍错或多拍'],
    ['2', '想换一家店'],
    ['3', '距离太远'],
    [ownReason, '反馈其他原因'],
  ],
  [
    ['10', '约不到合适的时间'],
    ['11', '联系不上商家'],
    ['12', '服务与描述不符'],
    ['13', '商家要求加价'],
    [ownReason, '反馈其他原因'],
  ],
].map((group) => group.map(([value = '', name = '']) => ({ value, name })))

const refundForm = {
  refund_reson_type: [
    { value: '0', name: '个人原因' },
    { value: '1', name: '商家原因' },
  ],
  refund_reson: reasons,
  note: {
    title: '退款说明',
    note: ['退款申请提交后，支付的款项将原路退回', '退款时间为1-3个工作日内', '使用优惠券的订单，退款后优惠券不予退还'],
    refundtips: '商品很抢手哦，真的要退款吗？',
  },
}

/**
 * The customer's own words win and are cut to 300 characters. Without them the chosen value is
 * turned into its name, so '3' becomes 距离太远, and an unknown value gives an empty text.
 */
const reasonOf = (params: Params<'refund_other_reson' | 'refund_reson'>) =>
  params.text('refund_other_reson').slice(0, 300) || reasons.flat().find(({ value }) => value === params.text('refund_reson'))?.name || ''

export const shopOrders = [
  get(
    '/lifebeauty/settleorder',
    signedIn(({ world, userId, params }) => {
      const offer = serviceOffer(world, params.number('id'))
      if (!offer || !isOffered(world, offer)) return refuse('服务已下架')
      const coupon = params.number('coupon_id')
      // A coupon_id of 0 asks for the best coupon, and a positive one must be usable or the quote
      // is refused. A negative id that matches no coupon gives the price without one.
      const price = priceOf(world, userId, offer, { best: coupon === 0, coupon })
      if (!price) return refuse('这张优惠券不能用于此订单')
      return ok({
        goods_names: offer.name,
        goods_img: offer.picture,
        goods_price: yuan(offer.price),
        total_money: yuan(offer.price),
        coupon_money: yuan(price.discount),
        need_pay: yuan(offer.price - price.discount),
        user_mobile: accountOf(world, userId)?.mobile ?? '',
        couponInfo: price.couponInfo,
        coupons: price.coupon_id ? [{ coupons_id: price.coupon_id }] : [],
        buynote: { title: '购买须知', content: '<p>付款后请提前联系商家预约，到店出示预约码即可使用。</p><p>未使用可随时申请退款。</p>' },
      })
    }),
  ),

  post(
    '/lifebeauty/addorder',
    signedIn(({ world, userId, params }) => {
      // The offer is checked again because it may have been withdrawn since the quote.
      const offer = serviceOffer(world, params.number('id'))
      if (!offer || !isOffered(world, offer)) return refuse('服务已下架')
      const sms = unpaidLimit(world, userId)
      // Reaching the limit is answered as a success with id -1 and the text in `sms`, so a caller
      // has to look at the id before going on to pay.
      if (sms) return ok({ id: -1, sms })
      const order = buy(world, serviceOrders, userId, { offer, phone: params.text('user_mobile'), coupon: params.number('coupon_id') })
      return typeof order === 'string' ? refuse(order) : ok({ id: order.id, need_pay: yuan(toPay(order)) })
    }),
  ),

  get(
    '/lifebeauty/orderdetail',
    signedIn(({ world, userId, params }) => {
      const order = serviceOrders.find(world, userId, params.number('id'))
      if (!order) return refuse('订单不存在')
      const { offer } = order
      // A closed shop order comes back as 97, the key that `stateNames` has for it. A state
      // without an entry there leaves the name undefined.
      const value = stateNumber(world, order)
      // The validity runs from the creation of the order, not from its payment.
      return ok({
        ...detailOf(world, order),
        order_status: { value, name: stateNames[value] },
        goods_id: offer.goods_id,
        goods_img: offer.picture,
        goods_names: offer.name,
        goods_price: yuan(offer.price),
        total_money: yuan(offer.price),
        refunds: refundOf(world, order),
        order_title: order.refund ? (isRefunded(world, order) ? '已退款' : '退款中') : '预约信息',
        validity: dateText(order.created_at + timeToUse),
        store_id: offer.seller.id,
        store_name: offer.seller.name,
        store: { address: offer.seller.address },
      })
    }),
  ),

  post(
    '/lifebeauty/ordercancel',
    signedIn(({ world, userId, params }) => {
      const order = serviceOrders.find(world, userId, params.number('id'))
      const reason = order ? askToCancel(world, order) : '订单不存在'
      // here 1 means cancelled, and 0 refused
      return reason ? ok(null, { message: reason }) : refuse('订单已取消')
    }),
  ),

  post(
    '/lifebeauty/refund',
    signedIn(({ world, userId, params }) => {
      // The form is the same for each order and is answered before the lookup, so asking for it
      // needs no order_id.
      if (params.number('prepare')) return ok(refundForm)
      const order = serviceOrders.find(world, userId, params.number('order_id'))
      const reason = order ? askForRefund(world, order, reasonOf(params)) : '订单不存在'
      return reason ? refuse(reason) : ok()
    }),
  ),
]
