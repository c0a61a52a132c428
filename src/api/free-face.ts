import { hasRegisterSms } from './login'
import { get, post } from './request'

/** The same call sends the codes of logins; `scene` says that the number needs no account here. */
export const getVerifyCode = (data: { phone: string }) => hasRegisterSms({ ...data, scene: 'appoint_face' })

export const appointFace = get('/appoint_face/project')
export const allCityList = get('/china_area/all_city_list')
export const upload = post('/upload')
/** Refuses with a list of messages. */
export const appointfaceAppoint = post('/appoint_face/appoint')
export const categoryList = get('/appoint_face/category_list')
