import { get, post } from './request'

export const bindingThird = post('/bindingThird')
export const untyingThird = post('/untyingThird')
/** `code` 304: no phone is bound to this account yet. */
export const thirdLogin = post('/thirdLogin')
export const oneKeyLogin = post('/oneKeyLogin')
export const oneKeyBinding = post('/oneKeyBinding')
export const bindingInfo = () => get('/user/bindingInfo')()
