import { get, post } from './request'

export const OrderList = post('/order_list')
/** The orders of clinics and of local shops in one list. */
export const myOrders = get('/lifebeauty/lborderlist')
export const orderInfo = post('/order_info')
export const orderDetail = post('/order_detail')
/** A negative `data.order_id` is a refusal, with its reason in `sms`. */
export const placeOrder = post('/order_add')
/** `message` "Success": requested. */
export const refundOrder = post('/refund')
export const closeOrder = post('/closeOrder')

export const lifeOrderDetailData = get('/lifebeauty/orderdetail')
/** `code` 1: cancelled. */
export const closeLifeOrderData = post('/lifebeauty/ordercancel')
/** With `prepare` 1: the form's reasons; else it files the refund. */
export const LifeOrderdRefund = post('/lifebeauty/refund')

export const orderVerifyDetail = get('/order_verify_detail')
export const orderVerify = post('/order_verify')
