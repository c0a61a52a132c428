import { post, request, type Reply } from './request'
import type { Token, UserInfo } from './types/accounts'
import type { Refused } from './types/common'

export const login = post<Reply<Token>>('/login')
export const getUserInfo = () => request<Reply<UserInfo>>({ url: '/user' })
export const logout = () => request({ url: '/logout' })
export const register = post('/register')
export const getImageCode = post<Reply<Refused> & { captcha_image_content: string; captcha_key: string }>('/v1/verify-code/captcha/for-register')
export const getVerifyCode = post<Reply<Refused> & { cache_key: string }>('/v1/verify-code/verify')
/** A refusal with `data.code` 204: the number is not registered. */
export const hasRegisterSms = post<Reply<Refused & { code?: number }> & { cache_key: string }>('/v1/verify-code/sms')
export const newRegister = post<Reply<Refused>>('/v1/register')
export const newLogin = post<Reply<Token & Refused>>('/v1/login')
/** `data` 1: social and one-tap login are offered. */
export const thirdPartyLogin = () => request<Reply<number | string>>({ url: '/third_party_login' })
export const wechatMiniProgram = post('/wechat_mini_program/get_user_info')
