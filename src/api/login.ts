import { get, post } from './request'

export const login = post('/login')
export const getUserInfo = () => get('/user')()
export const logout = () => get('/logout')()
export const register = post('/register')
export const getImageCode = post('/v1/verify-code/captcha/for-register')
export const getVerifyCode = post('/v1/verify-code/verify')
/** A refusal with `data.code` 204: the number is not registered. */
export const hasRegisterSms = post('/v1/verify-code/sms')
export const newRegister = post('/v1/register')
export const newLogin = post('/v1/login')
/** `data` 1: social and one-tap login are offered. */
export const thirdPartyLogin = () => get('/third_party_login')()
export const wechatMiniProgram = post('/wechat_mini_program/get_user_info')
