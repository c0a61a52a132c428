import { get, post } from './request'

export const getCityList = get('/china_area/get_city_list')
/** Without `data` when no city lies at the position. */
export const getRegeo = post('/china_area/get_regeo')
export const getCity = get('/china_area/get_city')
