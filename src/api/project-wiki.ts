import { get, type PagedOnTop, type PagedWithMeta, type Reply } from './request'
import type { Wiki } from './types/category'
import type { GoodsBrief } from './types/goods'
import type { Doctor, HospitalEntry } from './types/hospital'

export { getProjectCates as goodsProject } from './category'

export const getProjectWiki = get<Reply<Wiki>>('/project/get_wiki')
export const categoryGoodsList = get<PagedWithMeta<GoodsBrief>>('/get_category_goods_list')
export const categoryCompanyList = get<PagedOnTop<HospitalEntry>>('/get_category_company_list')
export const categoryDoctorList = get<PagedWithMeta<Doctor>>('/get_category_doctor_list')
