import { get, post } from './request'

export { userFollow } from './user-centre'

// Called with `prepare` 1, several of these answer with the options of their list or form instead.

export const lifebeautyAds = get('/lifebeauty/ads')
export const lifebeautyComstore = get('/lifebeauty/comstore')
export const lifebeautyStorelist = get('/lifebeauty/storelist')
export const lifebeautyStoredetail = get('/lifebeauty/storedetail')
export const lifebeautyGoodslist = get('/lifebeauty/goodslist')
export const lifebeautyGooddetail = get('/lifebeauty/gooddetail')
export const lifebeautyReward = get('/lifebeauty/reward')
export const goodsfavorite = post('/lifebeauty/goodsfavorite')
export const goodshareimg = get('/lifebeauty/goodshareimg')

export const lifebeautyTechnicianlist = get('/life_beauty/technician_list')
export const lifebeautyTechnicianinfo = get('/life_beauty/technician_info')
export const lifebeautyTechniciangallery = get('/life_beauty/technician_gallery')

export const joinstorelist = get('/lifebeauty/joinstorelist')
export const storeapprovestatus = get('/lifebeauty/storeapprovestatus')
export const approvestore = post('/lifebeauty/approvestore')

export const settleorder = get('/lifebeauty/settleorder')
/** A negative `data.id` is a refusal, with its reason in `sms`. */
export const addorder = post('/lifebeauty/addorder')
/** `message` "Error": refused. */
export const payWxapp = post('/lifebeauty/pay_wxpayapp')
export const payMini = post('/lifebeauty/pay_mini')
export const alipayApp = post('/lifebeauty/pay_alipayapp')
