import { logged } from './logged'
import { get, post } from './request'

// The group buys of a hospital; those of the platform stand in group-buy.ts.

export { marketingCheck } from './group-buy'

export const groupDetail = get('/company/group_detail')
export const groupSituation = get('/company/group_situation')
export const invite = post('/company/invite')

/** Creates the order and its payment order in one. */
export const groupOrder = post('/company/group_order')
/** Tells the server that a payment failed or was cancelled. */
export const orderDeal = logged('orderDeal', post('/company/order_deal'))
export const qryWxSignature = post('/wechat/jssdk_config')

export const orderVerifyDetailPt = get('/company/order_verify_detail')
export const orderVerifyPt = post('/company/order_verify')
