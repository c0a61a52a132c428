import { get, post, type CallData, type PagedInside, type Reply } from './request'
import type { Id } from './types/common'
import type { ChatHeader } from './types/message'

export const msglist = <Message = unknown>(data?: CallData) => get<PagedInside<Message>>('/csmsg/msglist')(data)
export const msgDetail = get<Reply<ChatHeader>>('/csmsg/detail')
export const setRead = post('/csmsg/setread')
export const createChat = post<Reply<{ id: Id }>>('/csmsg/create')
export const reportChat = post<Reply<string>>('/csmsg/report')
export const feedback = post<Reply<{ message: string }>>('/feedback/store')
