/*
 * Posts graphic and gallery articles, lists goods, and reads and submits what stands under
 * /articlepublicize.
 */
import { get, post } from './request'

export const addgraphic = post('/article/addgraphic')
export const addgallery = post('/article/addgallery')
export const articleGoodlist = get('/article/goodlist')

export const articlepublicize = get('/articlepublicize/info')
/** `data.code` 0: accepted; else `data.msg` says why not. */
export const articlepublicizeUp = post('/articlepublicize/up')
