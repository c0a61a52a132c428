import { get, post, type Paging, type Reply } from './request'
import type { LandingForm } from './types/content'
import type { GoodsEntry } from './types/goods'

export const addgraphic = post('/article/addgraphic')
export const addgallery = post('/article/addgallery')
export const articleGoodlist = get<Reply<{ data?: GoodsEntry[]; meta: Paging }>>('/article/goodlist')

export const articlepublicize = get<Reply<LandingForm>>('/articlepublicize/info')
/** `data.code` 0: accepted; else `data.msg` says why not. */
export const articlepublicizeUp = post<Reply<{ code: number; msg?: string }>>('/articlepublicize/up')
