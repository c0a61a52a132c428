import { get, post } from './request'

export { lifebeautyTechniciangallery as WorksListData, lifebeautyTechnicianlist as technicianListData } from './local-shop'

// Called with `prepare` 1, many of these answer with the tabs or options of their page instead.

export const getLifeShopData = get('/lifebeauty/storeinfo')
export const getordercode = get('/lifebeauty/getordercode')
export const verifyOrderCode = post('/lifebeauty/checkordercode')
/** With `check_code` 1: those that were redeemed. */
export const orderListData = get('/lifebeauty/smorderlist')

export const productListData = get('/lifebeauty/smgoodslist')
export const addProductData = post('/lifebeauty/approvegood')
export const productDetailData = get('/lifebeauty/smgooddetail')
export const productAuditData = get('/lifebeauty/approvegoodslist')
export const saleUpDownData = post('/lifebeauty/sale')
/** `data` true: deleted. */
export const delProductData = post('/lifebeauty/del')
/** `data` true: withdrawn. */
export const removeAuditData = post('/lifebeauty/revokeapprove')
export const operateRecordData = get('/lifebeauty/oploglist')

export const finaceData = get('/lifebeauty/financeconfig')
export const finaceOrderListData = get('/lifebeauty/financelist')
export const finaceOrderDetailData = get('/lifebeauty/financedetail')
export const finaceChangeBrankData = post('/lifebeauty/setbank')
export const finaceWithdrawData = post('/lifebeauty/setwithdraw')
export const finaceWithdrawListData = get('/lifebeauty/withdrawlist')
export const finaceWithdrawdetailData = get('/lifebeauty/withdrawdetail')
/** With `prepare` 1: the number that gets the SMS code; else `code` 0 and the `token` that sets a new password. */
export const finaceCheckPasswordData = post('/lifebeauty/checkbankpwd')
export const finaceSetPasswordData = post('/lifebeauty/setbankpwd')

export const technicianAuditData = get('/lifebeauty/technicianapprove')
export const technicianCateListData = get('/life_beauty/technician_type')
export const sendCateListData = post('/lifebeauty/techniciancalled')
export const techniciandetailData = get('/lifebeauty/gettechnician')
export const addTechnicianData = post('/lifebeauty/addtechnician')
export const TopTechnicianData = post('/lifebeauty/techniciantop')

/** This and `delWorksData` answer with a text to show in `data`. */
export const addWorksData = post('/life_beauty/release_works')
// Both change something, although they are GETs.
export const TopWorksData = get('/life_beauty/up_sort')
export const delWorksData = get('/life_beauty/gallery_del')
