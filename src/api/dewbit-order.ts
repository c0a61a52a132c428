import { get, post, type Reply } from './request'
import type { Id } from './types/common'
import type { PointsGoodsDetail } from './types/points'

export const mallDetail = get<Reply<PointsGoodsDetail>>('/mall/detail')
/** `code` 211 and 213: for new users only; 212: the privilege is used up; 214: not enough Dewbit. */
export const mallCheckgoods = post('/mall/checkgoods')
export const mallSetorder = post<Reply<{ id: Id }>>('/mall/setorder')
