/*
 * Lists won prizes as orders and takes their payment. Bargain and raffle prizes share one store,
 * prizeOrders, and ordersFrom gives each source its own list and detail endpoint over it. Paying
 * goes through /bargain/orders for both: the receiver is written into the order first, then
 * paymentReply starts the payment. What the app prints is worked out from the order's state at the
 * time of the request, so nothing here stores a status.
 */
import type { Sends } from '@/api/contract'
import type { PrizeOrder as PrizeOrderRecord } from '@/api/types/campaign'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import type { Read } from '../../frame/params'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { addressOf, addressText } from '../../records/addresses'
import { areaName } from '../../records/areas'
import { yuan } from '../../records/money'
import { orderNumber, state, stateOf, toPay, type Order } from '../../records/orders'
import { paymentReply, paymentState, refusePayment } from '../../records/payments'
import { dateTimeText, day } from '../../records/times'
import type { World } from '../../world'
import { clinicOf, isServed, parcel, prizeOrders, type PrizeOrder, type PrizeSource } from './prize-orders'

/** What the app prints beside an order. It knows one state of its own: 1 can be paid. */
function progressOf(world: World, order: PrizeOrder): { status: number; fail_name: string; btn_name: string } {
  // The unpaid state covers two cases, told apart by taken_at: without it the order can be paid,
  // with it the payment was taken but is not confirmed yet. What passes all the checks below
  // counts as paid.
  const now = stateOf(world, order)
  if (now === state.unpaid && !order.taken_at) {
    // Rounded up, so a begun day still counts: an order made 26 hours ago has 142 of 168 hours
    // left, which is 5.92 days and reads as 6.
    const days = Math.ceil((order.created_at + 7 * day - world.now()) / day)
    return { status: 1, fail_name: `待支付，${days}天内有效`, btn_name: '去支付' }
  }
  if (now === state.unpaid) return { status: 2, fail_name: '正在确认付款', btn_name: '已支付' }
  if (now === state.expired) return { status: 4, fail_name: '超过7天未支付', btn_name: '已失效' }
  if (now === state.refund) return { status: 5, fail_name: order.refund?.reason ?? '', btn_name: '已退款' }
  // The pair holds the text before and after serving; a parcel is packed and sent, while a service
  // waits for a clinic to be chosen.
  const [waits, served] = order.prize.prize_type === parcel ? ['正在备货', '已发货'] : ['正在挑选商家', '已选好商家']
  return { status: 3, fail_name: isServed(world, order) ? served : waits, btn_name: '已支付' }
}

const rowOf = (world: World, order: PrizeOrder): PrizeOrderRecord => ({
  id: order.id,
  ac_name: order.campaign,
  prize_image: order.prize.picture,
  prize_name: order.prize.prize_name,
  prize_money: yuan(toPay(order)),
  prize_type: order.prize.prize_type,
  ...progressOf(world, order),
})

function detailOf(world: World, order: PrizeOrder): PrizeOrderRecord {
  const served = isServed(world, order)
  // The clinic stays unnamed until the order is served, and company and company_address are empty
  // until then.
  const clinic = served ? clinicOf(world, order) : undefined
  // The tracking number is derived from the order id, so it is the same on each request: id 8005
  // gives LD1390249416385.
  return {
    ...rowOf(world, order),
    user_name: order.buyer?.name ?? '',
    user_mobile: order.phone,
    user_address: order.buyer?.city ?? '',
    order_time: dateTimeText(order.created_at),
    order_no: orderNumber(order),
    after_name: served ? '鹭岛速递' : '',
    after_no: served ? `LD${1_390_248_800_000 + order.id * 77}` : '',
    send_status: Number(served),
    company: clinic?.name ?? '',
    company_address: clinic?.address ?? '',
  }
}

/** Both kinds of campaign have the same two endpoints. */
const ordersFrom = (source: PrizeSource, path: '/bargain' | '/lottery') => [
  get(
    `${path}/user_order_list` as const,
    signedIn(({ world, userId, params }) => {
      // Filtering by source happens before paging, so a page is not thinned out by orders of the
      // other kind.
      const page = pageOf(
        prizeOrders.of(world, userId).filter((order) => order.source === source),
        params,
      )
      return pagedInside(withRows(page, (order) => rowOf(world, order)))
    }),
  ),
  get(
    `${path}/user_order_detail` as const,
    signedIn(({ world, userId, params }) => {
      const order = prizeOrders.find(world, userId, params.number('id'))
      // An order of the other source is refused just like a missing one, although prizeOrders
      // finds both by id.
      return order?.source === source ? ok(detailOf(world, order)) : refuse('订单不存在')
    }),
  ),
]

type Receiver = Pick<Order, 'phone' | 'buyer'>
/**
 * What the contract sends for a payment, less the fields that are not about the receiver. The
 * satisfies below holds the parameters read to this type.
 */
type SentReceiver = Omit<Sends<'POST /bargain/orders'>, 'id' | 'pay_type' | 'prize_money'>

/** Who gets the prize where, or what is missing. Of a saved address only its number counts. */
function receiverOf({ world, userId, params }: Call<keyof SentReceiver>): Receiver | string {
  const sent = {
    receipt_id: params.number('receipt_id'),
    name: params.text('name').slice(0, 30),
    mobile: params.text('mobile'),
    province_id: params.number('province_id'),
    city_id: params.number('city_id'),
    area_id: params.number('area_id'),
    address: params.text('address').slice(0, 200),
  } satisfies Read<SentReceiver>
  // A saved address is settled here, before the typed fields are checked, so those may be empty or
  // wrong. It is looked up with the userId.
  if (sent.receipt_id) {
    const saved = addressOf(world, userId, sent.receipt_id)
    return saved ? { phone: saved.receiver_mobile, buyer: { name: saved.receiver_name, city: addressText(saved) } } : '收货地址已删除，请重新选择'
  }
  // The three numbers become names. One without a name fails the check further down, so the joined
  // region has no gaps.
  const region = [sent.province_id, sent.city_id, sent.area_id].map(areaName)
  const { name, mobile: phone, address: street } = sent
  if (!name) return '请填写收货人'
  // Digits only, 5 to 20 of them; a plus sign or a space is refused.
  if (!/^\d{5,20}$/.test(phone)) return '手机号码格式有误'
  if (!region.every(Boolean)) return '请选择省、市、区'
  // The street is checked last, so the messages come in the order name, phone, region, street.
  return street ? { phone, buyer: { name, city: addressText({ region: region.join('/'), address: street }) } } : '请填写详细地址'
}

export const prizeOrderEndpoints = [
  ...ordersFrom('bargain', '/bargain'),
  ...ordersFrom('raffle', '/lottery'),

  post(
    '/bargain/orders',
    signedIn((call) => {
      const { world, userId, params } = call
      const order = prizeOrders.find(world, userId, params.number('id'))
      // Once a payment was taken the receiver stays as it is, so a later call cannot send a paid
      // prize elsewhere.
      if (order && !order.taken_at) {
        const receiver = receiverOf(call)
        if (typeof receiver === 'string') return refusePayment(4022, receiver)
        // Changes the stored order itself. giveGoods left its phone empty, and this has to happen
        // before the payment starts. The prize_money in the request is not read.
        Object.assign(order, receiver)
      }
      // A missing order is passed on too, and paymentReply answers for it. A pay_type of 1 means
      // alipay, anything else wxpay.
      return paymentReply(world, order, params.number('pay_type') === 1 ? 'alipay' : 'wxpay', (pay_data) => ({ pay_data }))
    }),
  ),
  get(
    '/bargain/orders/:id',
    signedIn(({ world, userId, params }) => paymentState(world, prizeOrders.find(world, userId, params.number('id')))),
  ),
]
