import { get, post, type PagedWithMeta, type Reply } from './request'
import type { Doctor, DoctorDetails, FaqGroup } from './types/hospital'

export const getDoctorList = post<PagedWithMeta<Doctor>>('/doctor/list')
export const doctorInfo = get<Reply<DoctorDetails>>('/doctor/info')
export const doctorIndex = get<Reply<Doctor>>('/doctor/index')
export const getInfo = get('/doctor/get_info')
export const getFaq = get<Reply<FaqGroup[]>>('/doctor/faq')
