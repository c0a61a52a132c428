/*
 * Takes purchases of group buys and flash sales and starts their payment. A request is read into
 * plain fields, checked for its buyer and matched with an offer, and then an order is placed. The
 * helpers on that path return either the order or a text saying why there is none, and pay turns
 * either one into the reply. The routes run behind signedIn, and orders are looked up with the
 * caller's own user id. A separate route lets the app give up an unpaid order.
 */
import type { CampaignBuyer, Delivery } from '@/api/types/campaign'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { isMobile } from '../../records/accounts'
import { areaName } from '../../records/areas'
import { flashOffer, flashOrders, soldOutFor } from '../../records/flash-orders'
import { flashSales } from '../../records/flash-sale'
import type { GroupBuy } from '../../records/group-buys'
import { closedTo, groupBuyBehind, groupOffer, groupOrders } from '../../records/group-orders'
import { cancel, orderOf, state, stateOf, type Order } from '../../records/orders'
import { paymentReply, paymentState, refusePayment } from '../../records/payments'

/** How the app names the two kinds of campaign. */
const kind = { groupBuy: 1, flashSale: 2 }

/**
 * The part of an order that describes the person. It is spread into place() beside the offer, so
 * its keys must stay those of Order.
 */
type Buyer = Pick<Order, 'user_id' | 'phone' | 'buyer'>

/**
 * Reads the body afresh for whichever helper needs it. Long texts are cut, not refused: a name of
 * 60 characters is kept as its first 50. The satisfies clause makes the compiler ask for each
 * field but uid, because the buyer is taken from the session and not from the body.
 */
const orderIn = (params: Params<keyof CampaignBuyer>) =>
  ({
    id: params.number('id'),
    from: params.number('from'),
    group_id: params.number('group_id'),
    name: params.text('name').slice(0, 50),
    mobile: params.text('mobile'),
    city: params.text('city').slice(0, 100),
    pay_type: params.number('pay_type'),
  }) satisfies Read<Omit<CampaignBuyer, 'uid'>>

/**
 * Only clinic orders read these. The address is cut to 200 characters before anybody checks
 * whether it is empty.
 */
const deliveryIn = (params: Params<keyof Delivery>) =>
  ({
    province_id: params.number('province_id'),
    city_id: params.number('city_id'),
    area_id: params.number('area_id'),
    address: params.text('address').slice(0, 200),
  }) satisfies Read<Delivery>

/** Who comes, or what is missing. */
function buyerOf({ params, userId }: Call<keyof CampaignBuyer>, home: string): Buyer | string {
  const { name, mobile } = orderIn(params)
  // home is the bare city for a platform order and the whole address for a clinic order; both end
  // up in buyer.city.
  const buyer = { user_id: userId, phone: mobile, buyer: { name, city: home } }
  // The name is checked first, so a request lacking both name and number hears about the name.
  // Callers tell a reason from a buyer by typeof 'string'.
  if (!buyer.buyer.name) return '请填写姓名'
  return isMobile(buyer.phone) ? buyer : '手机号格式有误'
}

/** Places an order, or says why it can't. */
function orderOfPlatform(call: Call<keyof CampaignBuyer>): Order | string {
  // Only from = 2 leads to a flash sale. Any other value, 0 included, is treated as a group buy.
  const { city, from } = orderIn(call.params)
  const buyer = buyerOf(call, city)
  if (typeof buyer === 'string') return buyer
  return from === kind.flashSale ? orderFlash(call, buyer) : orderGroup(call, buyer, 'platform')
}

/** Clinics want to know the whole address. */
function orderOfClinic(call: Call<keyof CampaignBuyer | keyof Delivery>): Order | string {
  const { province_id, city_id, area_id, address } = deliveryIn(call.params)
  // Only the province must have a name. An undefined city or area name would become empty text in
  // the join below, which puts no separator between the parts.
  const [province, ...rest] = [province_id, city_id, area_id].map(areaName)
  if (!province) return '请选择地区'
  if (!address) return '请填写详细地址'
  const buyer = buyerOf(call, [province, ...rest, address].join(''))
  return typeof buyer === 'string' ? buyer : orderGroup(call, buyer, 'company')
}

function orderGroup({ world, params, userId }: Call<keyof CampaignBuyer>, buyer: Buyer, type: GroupBuy['type']): Order | string {
  const { id, group_id } = orderIn(params)
  const groupBuy = groupBuyBehind(world, id)
  // A campaign of the other type yields false here, so a platform group buy can't be ordered
  // through the clinic route, nor the other way round.
  const offer = groupBuy?.type === type && groupOffer(world, groupBuy)
  if (!groupBuy || !offer) return '该活动不存在'
  // closedTo gives a reason or something falsy, and || places the order only in the second case.
  // The order stores groupBuy.id instead of the number sent, since groupBuyBehind may have reached
  // the campaign from another number.
  return closedTo(world, groupBuy, group_id, userId) || groupOrders.place(world, { ...buyer, offer, groupon_id: groupBuy.id, group_id })
}

function orderFlash({ world, params, userId }: Call<keyof CampaignBuyer>, buyer: Buyer): Order | string {
  const { id: seckill_id } = orderIn(params)
  const { current } = flashSales(world)
  // Only goods of the running sale are looked through, so those of the next one can't be ordered
  // early.
  const goods = current.goods.find(({ id }) => id === seckill_id)
  const offer = goods && flashOffer(world, goods)
  // soldOutFor is asked first, so its reason wins over the one for missing goods. sale_at ties the
  // order to this sale by its start.
  return soldOutFor(world, seckill_id, userId) || (offer ? flashOrders.place(world, { ...buyer, offer, seckill_id, sale_at: current.starts_at }) : '商品已下架')
}

/** What the app shows beside the reason. */
const closed = 4010

/**
 * Receives the finished result of placing, so no payment begins without an order. pay_type 1 means
 * alipay and any other number wxpay. The order_id in the reply is what the status routes take.
 */
function pay({ world, params }: Call<'pay_type'>, placed: Order | string) {
  if (typeof placed === 'string') return refusePayment(closed, placed)
  return paymentReply(world, placed, params.number('pay_type') === 1 ? 'alipay' : 'wxpay', (pay_data) => ({ order_id: placed.id, pay_data }))
}

/**
 * Serves both status routes. The lookup gets the caller's id along with the order number.
 */
const readOrder = ({ world, userId, params }: Call<'id'>) => paymentState(world, orderOf(world, userId, params.number('id')))

export const buying = [
  post(
    '/marketing/orders',
    signedIn((call) => pay(call, orderOfPlatform(call))),
  ),
  get('/marketing/orders/:id', signedIn(readOrder)),

  post(
    '/company/group_order',
    signedIn((call) => pay(call, orderOfClinic(call))),
  ),
  get('/company/group_order_status/:id', signedIn(readOrder)),

  /** The payment failed or was given up. Whoever tries again orders anew. */
  post(
    '/company/order_deal',
    signedIn(({ world, userId, params }) => {
      // Found by owner and number together: somebody else's order is refused like one that doesn't
      // exist.
      const order = groupOrders.find(world, userId, params.number('order_id'))
      if (!order) return refuse('订单不存在')
      // Both conditions must hold: no money taken and still unpaid. Otherwise the order stays as
      // it is, and the reply is ok all the same, so a repeated report does no harm.
      if (!order.taken_at && stateOf(world, order) === state.unpaid) cancel(world, order)
      return ok(null)
    }),
  ),
]
