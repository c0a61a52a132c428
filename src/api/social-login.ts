import { post, request, type Reply } from './request'
import type { BoundAccount, Token } from './types/accounts'

export const bindingThird = post('/bindingThird')
export const untyingThird = post('/untyingThird')
/** `code` 304: no phone is bound to this account yet. */
export const thirdLogin = post<Reply<Token>>('/thirdLogin')
export const oneKeyLogin = post<Reply<Token>>('/oneKeyLogin')
export const oneKeyBinding = post<Reply<Token>>('/oneKeyBinding')
export const bindingInfo = () => request<Reply<BoundAccount[]>>({ url: '/user/bindingInfo' })
