import { get, post } from './request'
import type { Id } from './types/common'

export { setRead as hasNoticeData } from './chat'

export const getUserInfo = get('/userinfo')
export const setUserInfo = post('/userinfo/set')
export const setMobile = post('/mobile/set')
/** Sets a password by SMS code or changes it with the old one, by `type`. The second refuses with a list of messages. */
export const setPassword = post('/password/set')
export const retrievePassword = post('/password/retrieve')
/** `status_code` 0: the number is registered; 1: it is not. */
export const existUser = post('/mobile/exist')
/** Also the app's test whether a user is logged in: `status_code` 0. */
export const getMyDetails = get('/my/index')

export const getFocusList = post('/focuList')
export const fanslists = get('/user/fanslists')
export const getLikeList = post('/articleLikeList')

export const getNoticeListData = get('/csmsg/list')
export const delNoticeData = post('/csmsg/delete')
export const ptNotice = post('/notice')

/** Reports the device's advertising identifiers, a nested record that only arrives whole as JSON. */
export const getServerInfo = post('/aso/active', { header: { 'Content-Type': 'application/json;charset=UTF-8' } })
export const utm = post('/utm')
export const adMyLists = () => get('/my/ad_my_lists')()
export const logoutApply = () => post('/user/logout_apply')()
export const checkVersion = get('/my/check_version')

/** A toggle, although it is a GET. `data` 1: followed now. */
export const userFollow = get('/user/follow')

/** With `prepare` 1: the tabs alone. */
export const getCouponList = get('/coupon/listforuser')
export const getCoupon = post('/coupon/draw')

export const getAppointment = get('/company/reserve_list')
export const canlceUp = post('/company/reserve/up')
export const reserveDel = post('/company/reserve/del')

export const userOrderList = get('/bargain/user_order_list')
export const userOrderDetail = get('/bargain/user_order_detail')
/** `message` "Error": refused. */
export const bargainOrders = post('/bargain/orders')
/** Whether a prize order is paid. */
export const bargainOrders1 = (orderId: Id) => get('/bargain/orders/:id', { values: [orderId] })()
