import { get, post, type Reply } from './request'
import type { Province } from './types/accounts'
import type { Named } from './types/common'

export { hasRegisterSms as getVerifyCode } from './login'

export const appointFace = get<Reply<{ name: string; icon: string }[]>>('/appoint_face/project')
export const allCityList = get<Reply<Province[]>>('/china_area/all_city_list')
export const upload = post('/upload')
/** Refuses with a list of messages. */
export const appointfaceAppoint = post<Omit<Reply, 'message'> & { message?: string | string[] }>('/appoint_face/appoint')
export const categoryList = get<Reply<Named[]>>('/appoint_face/category_list')
