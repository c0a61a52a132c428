import { get, post, type PagedWithMeta, type Reply } from './request'
import type { ClinicGroupGoods } from './types/campaign'
import type { Named } from './types/common'
import type { Hospital, HospitalEntry } from './types/hospital'

export const companyInfo = get<Reply<Hospital>>('/company/info')
/** The first page also brings `glArr`, which goes back unchanged with every further page. */
export const companyList = post<PagedWithMeta<HospitalEntry> & { glArr?: unknown }>('/company/list')
export const companyRecommend = get<Reply<HospitalEntry[]>>('/company/recommend')
export const rankingList = post<Reply<HospitalEntry[]>>('/company/ranking')

/** Takes a `Reservation`. */
export const companyReserve = post('/company/reserve')
/** What the clinic gives to those who book. */
export const appointInfo = get<Reply<{ company?: { desc?: string } }>>('/company/appoint_info')

export const companyNature = get<Reply<Named[]>>('/company/nature')
/** Takes a `SettleInApplication`. */
export const settleIn = post('/company/settle_in')

export const companyGroup = get<Reply<{ data?: ClinicGroupGoods[] }>>('/company/company_group')
export const groupList = get<Reply<{ data?: ClinicGroupGoods[] }>>('/company/group_list')
