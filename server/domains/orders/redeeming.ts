/*
 * Lets a clinic or a shop redeem a paid order when the customer turns up. Treatment and group
 * orders are looked up by id and redeemed after their code has been compared, while shop orders
 * are found by the code itself. The lookups return either the order or a text with the reason for
 * refusal, and a typeof check tells the two apart. A verify route repeats the lookup of its detail
 * route before it calls `use`, so an order whose state changed after the details were shown is
 * judged by its new state.
 */
import type { Reply } from '@/api/types/reply'
import type { RedeemReply } from '@/api/types/order'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import { ok, refuse, type Refusal } from '../../frame/reply'
import { accountOf, redeemer } from '../../records/accounts'
import { serviceOrders, treatmentOrders } from '../../records/goods-orders'
import { groups, groupState } from '../../records/group-buys'
import { groupOrders, type GroupOrder } from '../../records/group-orders'
import { yuan } from '../../records/money'
import { balance, orderNumber, state, stateOf, toPay, use, type Order } from '../../records/orders'
import { ownShop } from '../../records/shop-owners'
import type { World } from '../../world'
import { goodsOf } from './views'

/** The order if this person may redeem it, else the reason why not. */
function redeemable<Kind extends Order>({ world, userId, params }: Call<'order_id'>, orders: { all: (world: World) => Kind[] }): Kind | string {
  const person = accountOf(world, userId)
  if (person?.type !== redeemer) return '您没有核销权限'
  // The seller's id has to equal the company_id of the account, so an order of another clinic gets
  // the same answer as an id that doesn't exist.
  const order = orders.all(world).find(({ id, offer }) => id === params.number('order_id') && offer.seller.id === person.company_id)
  if (!order) return '未找到本机构的订单'
  const now = stateOf(world, order)
  // A used order gets a text of its own, which tells a repeated attempt from an order that isn't
  // in the paid state for another reason.
  if (now === state.used) return '该订单已核销'
  return now === state.paid ? order : '该订单不可核销'
}

/**
 * NoInfer keeps the callback from deciding Data, so its result is checked against the type that
 * the calling code expects instead of defining it.
 */
const found = <Kind extends Order, Data>(order: Kind | string, detail: (order: Kind) => NoInfer<Data>): Refusal | RedeemReply<Data> =>
  typeof order === 'string' ? refuse('Error', { status_code: { sms: order } }) : { code: 0, message: 'Success', data: detail(order) }

function redeem({ world, params }: Call<'verify_code'>, order: Order | string): Refusal | Reply {
  if (typeof order === 'string') return refuse(order)
  // The order has passed its own checks by now. A wrong code returns before `use`, so it leaves
  // the order as it was and another attempt is possible.
  if (params.text('verify_code') !== order.code) return refuse('预约码不正确')
  use(world, order)
  return ok(null, { message: '验证成功' })
}

/** A group's order counts once the group is complete. */
function redeemableGroupOrder(call: Call<'order_id'>): GroupOrder | string {
  const order = redeemable(call, groupOrders)
  if (typeof order === 'string') return order
  // A paid order isn't enough here: a group that can't be found and a group in any state but 1
  // both lead to the refusal.
  const group = groups(call.world).find(order.group_id)
  return group && groupState(call.world, group) === 1 ? order : '该拼团尚未成团'
}

/** The order behind a code that somebody shows in this owner's shop, else the reason why it can't be redeemed. */
function shownInShop(call: Call<'code' | 'store_id'>): Order | string {
  const { world, params } = call
  const shop = ownShop(call)
  if (!shop) return '您没有核销权限'
  // Code and shop are matched together, so a code that belongs to an order of another shop finds
  // nothing here.
  const order = serviceOrders.all(world).find(({ code, offer }) => code === params.text('code') && offer.seller.id === shop.id)
  // Without an order `now` is undefined, which skips the check for used orders and ends in the
  // general refusal below.
  const now = order && stateOf(world, order)
  if (now === state.used) return '该预约码已核销'
  return order && now === state.paid ? order : '未找到可核销的订单，请核对预约码'
}

export const redeeming = [
  get(
    '/order_verify_detail',
    signedIn((call) =>
      found(redeemable(call, treatmentOrders), (order) => ({
        id: order.id,
        order_no: orderNumber(order),
        goods: [goodsOf(order.offer)],
        buyer: { name: accountOf(call.world, order.user_id)?.name ?? '' },
        user_phone: order.phone,
        deposit_price: yuan(toPay(order)),
        pay_to_hospital: yuan(balance(order)),
        verify: { verify_code: order.code },
      })),
    ),
  ),
  post(
    '/order_verify',
    signedIn((call) => redeem(call, redeemable(call, treatmentOrders))),
  ),

  get(
    '/company/order_verify_detail',
    signedIn((call) =>
      found(redeemableGroupOrder(call), (order) => ({
        id: order.id,
        order_no: orderNumber(order),
        goods_image: order.offer.picture,
        goods_name: order.offer.name,
        group_price: yuan(order.offer.price),
        user_name: order.buyer?.name ?? accountOf(call.world, order.user_id)?.name ?? '',
        user_phone: order.phone,
        reserve_price: yuan(toPay(order)),
        pay_to_hospital: yuan(balance(order)),
        verify_code: order.code,
      })),
    ),
  ),
  post(
    '/company/order_verify',
    signedIn((call) => redeem(call, redeemableGroupOrder(call))),
  ),

  get(
    '/lifebeauty/getordercode',
    signedIn((call) => {
      const order = shownInShop(call)
      if (typeof order === 'string') return refuse(order)
      const { offer, phone, user_id } = order
      return ok({ users_name: accountOf(call.world, user_id)?.name ?? '', user_mobile: phone, goods_names: offer.name, goods_money: yuan(toPay(order)) })
    }),
  ),
  post(
    '/lifebeauty/checkordercode',
    signedIn((call) => {
      const order = shownInShop(call)
      if (typeof order === 'string') return refuse(order)
      // No second comparison of the code is needed as in `redeem`, because the order was found by
      // that very code.
      use(call.world, order)
      return ok(null, { message: '验证成功' })
    }),
  ),
]
