import { get } from './request'

export { getProjectCates as goodsProject } from './category'

export const getProjectWiki = get('/project/get_wiki')
export const categoryGoodsList = get('/get_category_goods_list')
export const categoryCompanyList = get('/get_category_company_list')
export const categoryDoctorList = get('/get_category_doctor_list')
