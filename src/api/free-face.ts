import { hasRegisterSms } from './login'
import { get, post, type Reply } from './request'
import type { Province } from './types/accounts'
import type { Named } from './types/common'

/** The same call sends the codes of logins; `scene` says that the number needs no account here. */
export const getVerifyCode = (data: { phone: string }) => hasRegisterSms({ ...data, scene: 'appoint_face' })

export const appointFace = get<Reply<{ name: string; icon: string }[]>>('/appoint_face/project')
export const allCityList = get<Reply<Province[]>>('/china_area/all_city_list')
export const upload = post('/upload')
/** Refuses with a list of messages. */
export const appointfaceAppoint = post<Omit<Reply, 'message'> & { message?: string | string[] }>('/appoint_face/appoint')
export const categoryList = get<Reply<Named[]>>('/appoint_face/category_list')
