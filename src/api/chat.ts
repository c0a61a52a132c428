/*
 * Lists and opens messages, marks them read, creates and reports chats, and stores feedback.
 */
import { get, post } from './request'

export const msglist = get('/csmsg/msglist')
export const msgDetail = get('/csmsg/detail')
export const setRead = post('/csmsg/setread')
export const createChat = post('/csmsg/create')
export const reportChat = post('/csmsg/report')
export const feedback = post('/feedback/store')
