import { get, post, type Reply } from './request'
import type { City, Province } from './types/accounts'

export const getCityList = get<Reply<Province[]>>('/china_area/get_city_list')
/** Without `data` when no city lies at the position. */
export const getRegeo = post<Reply<City | null>>('/china_area/get_regeo')
export const getCity = get('/china_area/get_city')
