import type { Choice, Decimal, Id } from './common'
import type { PageQuery, PagedInside, Reply } from './reply'

/** What both the pricing and the creation of an order take. */
export type OrderQuery = {
  goods_id: { id: Id; sku: Id; num: number }[]
  /** 4 on iOS, 3 otherwise. */
  order_from: number
  user_phone: string
  /** -1: no coupon. */
  coupon_id?: Id
}

export interface OrderedGoods {
  goods_id?: Id
  goods_img: string
  goods_name: string
  goods_price?: Decimal
  goods_num?: number
  /** The deposit stands in `a`. */
  commission_rate?: { a: Decimal }
}

export interface CouponSummary {
  /** The coupon applied; the others announce usable and claimable ones. Each may be empty. */
  str: string
  canUseStr: string
  canGetStr: string
}

/** An order before it is placed: what it costs with the coupon that suits it best, or with the chosen one. */
export interface Priced {
  total_money: Decimal
  couponInfo: CouponSummary
  /** The first is the one applied. */
  coupons?: { coupons_id: Id }[]
}

export interface Settlement extends Priced {
  detail?: OrderedGoods[]
  pay_to_hospital?: Decimal
  need_pay?: Decimal
}

export interface Refund {
  /** 1 in progress, 2 refunded. */
  refund_status?: number
  refund_other_reson?: string
  back_money?: Decimal
}

export interface RefundForm {
  /** Who is the cause: the buyer or the shop. */
  refund_reson_type?: Choice[]
  /** The reasons of each. */
  refund_reson?: Choice[][]
  note: { title: string; note?: string[]; refundtips?: string }
}

/** A row of the list that holds the orders of clinics and of local shops. */
export interface OrderRow {
  id: Id
  /** 0: an order of a clinic's goods. */
  tabType: number
  table_type: number
  order_status: number
  created_at: string
  company?: { id?: Id; name: string }
  detail?: OrderedGoods[]
  need_pay: Decimal
  pay_to_hospital?: Decimal
  refund?: Refund
  /** `status` 1: the goods can be bought again. */
  canBuyInfo?: { status: number; msg: string }
  is_comment?: number
  is_closed?: number
}

interface OrderDetail {
  id: Id
  order_no: string
  created_at: string
  user_phone: string
  need_pay: Decimal
  couponStr?: string
  /** The order code; null when there is none. */
  verify?: { verify_code?: string }
  order_title?: string
  validity?: string
  /** Something that the customer has to know, such as a sum that went back. */
  note?: string
}

export interface HospitalOrder extends OrderDetail {
  order_status: number
  detail?: OrderedGoods[]
  refund?: Refund
  company?: { id?: Id; name: string; address: string }
  validity_note?: string
}

export interface ServiceOrder extends OrderDetail {
  order_status: { value: number; name?: string }
  goods_id?: Id
  goods_img: string
  goods_names: string
  goods_price: Decimal
  total_money: Decimal
  refunds?: Refund
  store_id: Id
  store_name: string
  store?: { address: string }
}

export interface PaymentState {
  need_pay: Decimal
  /** 1: paid. */
  is_pay: number
  /** -4 once the money goes back: it came after the order was closed. */
  order_status?: number
  /** Why it goes back. */
  note?: string
}

/** The goods order behind a scanned code, as the person at the counter confirms it. */
export interface ScannedOrder {
  id: Id
  order_no: string
  goods?: OrderedGoods[]
  buyer: { name: string }
  user_phone: string
  deposit_price: Decimal
  pay_to_hospital: Decimal
  verify: { verify_code: string }
}

/** The same for a group buy. */
export interface RedeemableOrder {
  id: Id
  order_no?: string
  goods_image?: string
  goods_name?: string
  group_price?: Decimal
  user_name?: string
  user_phone?: string
  reserve_price?: Decimal
  pay_to_hospital?: Decimal
  verify_code: string
}

/** A look-up that finds nothing says why in `status_code.sms`. */
export interface RedeemReply<Data> {
  code?: number
  /** "Success": found. */
  message?: string
  status_code?: number | { sms: string }
  data?: Data
}

/** What a payment provider takes; the app hands it on unread. `message` "Error": refused. */
export type ProviderOrder = string | Record<string, unknown>

export interface CampaignOrder {
  order_id: Id
  pay_data: ProviderOrder
}

export interface OrderCalls {
  'POST /order_list': { gives: Reply }
  'GET /lifebeauty/lborderlist': { marker: 'status_code'; sends: PageQuery & { type: number }; gives: PagedInside<OrderRow> }
  'POST /order_info': { sends: { order_id: Id }; gives: Reply<PaymentState> }
  'POST /order_detail': { sends: { order_id: string }; gives: Reply<HospitalOrder> }
  'POST /order_add': { marker: 'code'; sends: OrderQuery; gives: Reply<{ order_id: number }> & { sms?: string } }
  'POST /refund': { sends: { order_id: string; refund_reson: Id; order_refunds: string; refund_other_reson: string } }
  'POST /closeOrder': { sends: { order_id: string } }
  'GET /lifebeauty/orderdetail': { sends: { id: string }; gives: Reply<ServiceOrder> }
  'POST /lifebeauty/ordercancel': { marker: 'code'; sends: { id: string } }
  'POST /lifebeauty/refund': {
    marker: 'code'
    sends: { prepare?: number; refund_reson?: Id; refund_other_reson?: string; store_id?: string; order_id?: string; refund_reson_type?: Id; source?: string }
    gives: Reply<RefundForm>
  }
  'GET /order_verify_detail': { sends: { order_id: string }; gives: RedeemReply<ScannedOrder> }
  'POST /order_verify': { sends: { order_id: Id; verify_code: string } }
  'POST /pay_wxapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /pay_alipayapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /pay_mini': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
}
