import { get, post } from './request'

export const mallDetail = get('/mall/detail')
/** `code` 211 and 213: for new users only; 212: the privilege is used up; 214: not enough Dewbit. */
export const mallCheckgoods = post('/mall/checkgoods')
export const mallSetorder = post('/mall/setorder')
