import { get, post } from './request'
import type { Id } from './types/common'

// The platform's own group buys and flash sales; those of a hospital stand in group.ts.

export const grouponsDetail = get('/groupons/detail')
export const grouponsList = get('/groupons/list')
export const grouponsSituation = post('/groupons/situation')
export const grouponsInvite = post('/groupons/invite')
export const grouponsMygroupon = get('/groupons/mygroupon')
export const marketingsShareImg = get('/marketings/share_img')

/** Creates the order and its payment order in one. */
export const marketingOrders = post('/marketing/orders')
/** Whether an order is paid. The second path is for a hospital's group buy. */
export const marketingCheck = (path: '/marketing/orders/:id' | '/company/group_order_status/:id', orderId: Id) => get(path, { values: [orderId] })()

export const seckillList = get('/marketing/orders/seckill')
export const seckillListGoods = get('/seckills/goods')
export const seckillTimes = () => get('/seckills/times')()
export const seckillGoods = (id: Id) => get('/seckills/goods/:id', { values: [id] })()
