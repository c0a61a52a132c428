import { post, type Reply } from './request'

/** `data`: the code image's path under the image base. */
export const getMiniProgramQrcode = post<Reply<string>>('/wechat_mini_program/get_qrcode')
