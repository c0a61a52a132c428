import { path } from './path'
import { get, post, type PagedInside, type Reply } from './request'
import type { CampaignPurchase, FlashSaleEntry, FlashSaleGoods, FlashSaleTimes, GroupGoods, GroupInvitation, GroupState } from './types/campaign'
import type { Id } from './types/common'
import type { CampaignOrder, PaymentState } from './types/order'

// The platform's own group buys and flash sales; those of a hospital stand in group.ts.

export const grouponsDetail = get<Reply<GroupGoods>>('/groupons/detail')
export const grouponsList = get<PagedInside<GroupGoods>>('/groupons/list')
export const grouponsSituation = post<Reply<GroupState>>('/groupons/situation')
export const grouponsInvite = post<Reply<GroupInvitation>>('/groupons/invite')
export const grouponsMygroupon = get<PagedInside<CampaignPurchase>>('/groupons/mygroupon')
export const marketingsShareImg = get<Reply<{ file: string }>>('/marketings/share_img')

/** Creates the order and its payment order in one. */
export const marketingOrders = post<Reply<CampaignOrder>>('/marketing/orders')
/** Whether an order is paid; takes the whole path: path`/marketing/orders/${orderId}`, or of a hospital's path`/company/group_order_status/${orderId}`. */
export const marketingCheck = (orderPath: string) => get<Reply<Partial<PaymentState>>>(orderPath)()

export const seckillList = get<PagedInside<CampaignPurchase>>('/marketing/orders/seckill')
export const seckillListGoods = get<PagedInside<FlashSaleEntry>>('/seckills/goods')
export const seckillTimes = () => get<Reply<FlashSaleTimes>>('/seckills/times')()
export const seckillGoods = (id: Id) => get<Reply<FlashSaleGoods>>(path`/seckills/goods/${id}`)()
