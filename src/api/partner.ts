import { get, post } from './request'

export const index = () => get('/partner/index')()
export const getInfo = get('/partner/get_info')
export const setInfo = post('/partner/set_info')
export const savePartner = post('/partner/set')
export const getParentInfo = get('/parent/info')
export const invitePartnerData = get('/partner/invite')
export const getPartnerAgreeData = get('/partner/get_agreement')

export const commissionListData = get('/commission/list')
export const commissionDetailData = get('/commission/detail')

export const withdrawListData = get('/withdraw/list')
/** The body itself is the withdrawal. */
export const withdrawDetailData = get('/withdraw/detail')
export const withdrawData = () => get('/get/withdraw')()
export const submitWithdrawData = post('/withdraw')

export const resetPsdData = get('/pay/password')
export const resetPsdPhone = post('/pay_password/verif')
export const resetPsdSubmitData = post('/pay_password/set')
