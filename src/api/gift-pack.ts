import { get, post, type Reply } from './request'
import type { Coupon } from './types/goods'

export const giftpackageInfo = get<Reply<{ coupons?: Coupon[]; integrals?: number }>>('/giftpackage/info')
export const giftpackageGetall = post('/giftpackage/getall')
