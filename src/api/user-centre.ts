export { setRead as hasNoticeData } from './chat'
import { path } from './path'
import { get, post, request, type CallData, type PagedInside, type Paging, type Reply } from './request'
import type { Booking, FollowedAccount, MyCentre, UserInfo } from './types/accounts'
import type { PrizeOrder } from './types/campaign'
import type { Choice, Id } from './types/common'
import type { ContentItem } from './types/content'
import type { Coupon } from './types/goods'
import type { MemberAds } from './types/home'
import type { Conversation, PlatformNotices } from './types/message'
import type { ProviderOrder } from './types/order'

export const getUserInfo = get('/userinfo')
export const setUserInfo = post<Reply<UserInfo>>('/userinfo/set')
export const setMobile = post<Reply<UserInfo>>('/mobile/set')
/** Sets a password by SMS code or changes it with the old one, by `type`. The second refuses with a list of messages. */
export const setPassword = post<Omit<Reply, 'message'> & { message?: string | string[] }>('/password/set')
export const retrievePassword = post('/password/retrieve')
/** `status_code` 0: the number is registered; 1: it is not. */
export const existUser = post('/mobile/exist')
/** Also the app's test whether a user is logged in: `status_code` 0. */
export const getMyDetails = get<Reply<MyCentre>>('/my/index')

export const getFocusList = post<Reply<FollowedAccount[]>>('/focuList')
export const fanslists = get<PagedInside<FollowedAccount>>('/user/fanslists')
export const getLikeList = post<PagedInside<ContentItem>>('/articleLikeList')

export const getNoticeListData = get<Reply<{ data?: Conversation[] }>>('/csmsg/list')
export const delNoticeData = post('/csmsg/delete')
export const ptNotice = post<Reply<PlatformNotices> & { meta: { current_page: number; to: number; total: number } }>('/notice')

/** Reports the device's advertising identifiers, a nested record that only arrives whole as JSON. */
export const getServerInfo = (data?: CallData) =>
  request({ url: '/aso/active', method: 'POST', data, header: { 'Content-Type': 'application/json;charset=UTF-8' } })
export const utm = post('/utm')
export const adMyLists = () => request<Reply<MemberAds>>({ url: '/my/ad_my_lists' })
export const logoutApply = () => request({ url: '/user/logout_apply', method: 'POST' })
export const checkVersion = get<Reply<{ newV: string }>>('/my/check_version')

/** A toggle, although it is a GET. `data` 1: followed now. */
export const userFollow = get<Reply<number>>('/user/follow')

interface CouponTab extends Choice {
  count?: number
}

/** With `prepare` 1: the tabs alone. */
export const getCouponList = get<Reply<Paging & { data?: Coupon[]; platform?: CouponTab[]; use_status?: CouponTab[] }>>('/coupon/listforuser')
export const getCoupon = post('/coupon/draw')

export const getAppointment = get<PagedInside<Booking>>('/company/reserve_list')
export const canlceUp = post('/company/reserve/up')
export const reserveDel = post('/company/reserve/del')

export const userOrderList = get<PagedInside<PrizeOrder>>('/bargain/user_order_list')
export const userOrderDetail = get<Reply<PrizeOrder>>('/bargain/user_order_detail')
/** `message` "Error": refused. */
export const bargainOrders = post<Reply<{ order_id?: Id; pay_data: ProviderOrder }>>('/bargain/orders')
/** Whether a prize order is paid. */
export const bargainOrders1 = (orderId: Id, data?: CallData) => get<Reply<{ is_pay: number }>>(path`/bargain/orders/${orderId}`)(data)
