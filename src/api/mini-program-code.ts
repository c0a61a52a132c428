import { post } from './request'

/** `data`: the code image's path under the image base. */
export const getMiniProgramQrcode = post('/wechat_mini_program/get_qrcode')
