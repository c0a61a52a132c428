/*
 * Binds the doctor calls to their paths; only the list is a POST.
 */
import { get, post } from './request'

export const getDoctorList = post('/doctor/list')
export const doctorInfo = get('/doctor/info')
export const doctorIndex = get('/doctor/index')
export const getInfo = get('/doctor/get_info')
export const getFaq = get('/doctor/faq')
