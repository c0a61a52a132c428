import { get, post, type PagedInside, type Reply } from './request'
import type { HospitalOrder, OrderRow, PaymentState, ScannedOrder, RedeemReply, RefundForm, ShopOrder } from './types/order'

export const OrderList = post('/order_list')
/** The orders of clinics and of local shops in one list. */
export const myOrders = get<PagedInside<OrderRow>>('/lifebeauty/lborderlist')
export const orderInfo = post<Reply<PaymentState>>('/order_info')
export const orderDetail = post<Reply<HospitalOrder>>('/order_detail')
/** Takes an `OrderQuery`. A negative `data.order_id` is a refusal, with its reason in `sms`. */
export const placeOrder = post<Reply<{ order_id: number }> & { sms?: string }>('/order_add')
/** `message` "Success": requested. */
export const refundOrder = post('/refund')
export const closeOrder = post('/closeOrder')

export const lifeOrderDetailData = get<Reply<ShopOrder>>('/lifebeauty/orderdetail')
/** `code` 1: cancelled. */
export const closeLifeOrderData = post('/lifebeauty/ordercancel')
/** With `prepare` 1: the form's reasons; else it files the refund. */
export const LifeOrderdRefund = post<Reply<RefundForm>>('/lifebeauty/refund')

export const orderVerifyDetail = get<RedeemReply<ScannedOrder>>('/order_verify_detail')
export const orderVerify = post('/order_verify')
