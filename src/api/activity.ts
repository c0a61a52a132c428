/*
 * Binds the calls under /activity_company, for details, applications, reservations and write-offs.
 * The reads are wrapped in `logged` under their own names, which must stay in step; the posts go
 * unwrapped.
 */
import { logged } from './logged'
import { get, post } from './request'

export const activityDetail = logged('activityDetail', get('/activity_company/user_detail'))
export const userApply = post('/activity_company/user_apply')

export const activityCompanyReserve = logged('activityCompanyReserve', get('/activity_company/reserve'))
export const reserveOff = post('/activity_company/reserve_off')
export const reserveDel = post('/activity_company/reserve_del')

export const activityCompanyGetWrite = logged('activityCompanyGetWrite', get('/activity_company/get_write'))
export const activityCompanyWriteOff = post('/activity_company/write_off')
