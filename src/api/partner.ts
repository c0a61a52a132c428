import { get, post, request, type PagedOnTop, type Reply } from './request'
import type { Commission, CommissionRow, Inviter, InvitedPartners, PartnerHome, PartnerProfile, Withdrawal, WithdrawalForm } from './types/partner'
import type { TextPage } from './types/common'

export const index = () => request<Reply<PartnerHome>>({ url: '/partner/index' })
export const getInfo = get<Reply<PartnerProfile>>('/partner/get_info')
export const setInfo = post('/partner/set_info')
export const savePartner = post('/partner/set')
export const getParentInfo = get<Reply<Inviter>>('/parent/info')
export const invitePartnerData = get<Reply<InvitedPartners>>('/partner/invite')
export const getPartnerAgreeData = get<Reply<{ note: TextPage }>>('/partner/get_agreement')

export const commissionListData = get<PagedOnTop<CommissionRow>>('/commission/list')
export const commissionDetailData = get<Reply<Commission>>('/commission/detail')

export const withdrawListData = get<PagedOnTop<Withdrawal>>('/withdraw/list')
/** The body itself is the withdrawal. */
export const withdrawDetailData = get<Withdrawal>('/withdraw/detail')
export const withdrawData = () => request<Reply<WithdrawalForm>>({ url: '/get/withdraw' })
export const submitWithdrawData = post('/withdraw')

export const resetPsdData = get<Reply<{ mobile: string; bank_info?: string }>>('/pay/password')
export const resetPsdPhone = post('/pay_password/verif')
export const resetPsdSubmitData = post('/pay_password/set')
