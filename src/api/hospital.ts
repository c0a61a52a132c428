import { get, post } from './request'

export const companyInfo = get('/company/info')
/** The first page also brings `glArr`, which goes back unchanged with every further page. */
export const companyList = post('/company/list')
export const companyRecommend = get('/company/recommend')
export const rankingList = post('/company/ranking')

export const companyReserve = post('/company/reserve')
/** What the clinic gives to those who book. */
export const appointInfo = get('/company/appoint_info')

export const companyNature = get('/company/nature')
export const settleIn = post('/company/settle_in')

export const companyGroup = get('/company/company_group')
export const groupList = get('/company/group_list')
