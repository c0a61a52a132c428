/*
 * Binds one GET and one POST under `/giftpackage` for callers.
 */
import { get, post } from './request'

export const giftpackageInfo = get('/giftpackage/info')
export const giftpackageGetall = post('/giftpackage/getall')
