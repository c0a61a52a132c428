/*
 * Types the calls that place, pay, cancel, refund and redeem orders. Two families stand side by
 * side, the `/lifebeauty` paths and the rest, each with its own detail, cancel and refund call.
 * The `order_id` that `/order_add` gives is what the three pay calls take.
 */
import type { Id } from '../types/common'
import type { HospitalOrder, OrderRow, PaymentState, ProviderOrder, RedeemReply, RefundForm, ScannedOrder, ShopOrder } from '../types/order'
import type { PageQuery, PagedInside, Reply } from './reply'

export interface OrderCalls {
  'POST /order_list': { gives: Reply }
  'GET /lifebeauty/lborderlist': { sends: PageQuery & { type: number }; gives: PagedInside<OrderRow> }
  'POST /order_info': { sends: { order_id: Id }; gives: Reply<PaymentState> }
  'POST /order_detail': { sends: { order_id: string }; gives: Reply<HospitalOrder> }
  'POST /order_add': {
    /**
     * `goods_id` is a list, not one id: two pieces of goods 5 in sku 9 are `[{ id: 5, sku: 9, num:
     * 2 }]`.
     */
    sends: { goods_id: { id: Id; sku: Id; num: number }[]; order_from: number; user_phone: string; coupon_id?: Id }
    gives: Reply<{ order_id: number }> & { sms?: string }
  }
  'POST /refund': { sends: { order_id: string; refund_reson: Id; order_refunds: string; refund_other_reson: string } }
  'POST /closeOrder': { sends: { order_id: string } }
  'GET /lifebeauty/orderdetail': { sends: { id: string }; gives: Reply<ShopOrder> }
  'POST /lifebeauty/ordercancel': { sends: { id: string } }
  'POST /lifebeauty/refund': {
    /**
     * With every field optional even an empty object compiles, so the caller must see that the
     * fields fit together.
     */
    sends: { prepare?: number; refund_reson?: Id; refund_other_reson?: string; store_id?: string; order_id?: string; refund_reson_type?: Id; source?: string }
    gives: Reply<RefundForm>
  }
  'GET /order_verify_detail': { sends: { order_id: string }; gives: RedeemReply<ScannedOrder> }
  'POST /order_verify': { sends: { order_id: Id; verify_code: string } }
  'POST /pay_wxapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /pay_alipayapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /pay_mini': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
}
