import { get, post, type PagedInside, type Reply } from './request'
import type { Draw, PrizeOrder, Raffle } from './types/campaign'

export const lotteryDetail = get<Reply<Raffle>>('/lottery/lottery_detail')
export const lotteryWin = get('/lottery/lottery_win')
export const lotteryLotterys = post<Reply<Draw>>('/lottery/lotterys')
export const lotteryUserOrderList = get<PagedInside<PrizeOrder>>('/lottery/user_order_list')
export const lotteryUserOrderDetail = get<Reply<PrizeOrder>>('/lottery/user_order_detail')
export const lotteryShareTimes = post('/lottery/share_times')
