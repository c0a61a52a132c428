import { get, post, type PagedInside, type Reply } from './request'
import type { Draw, PrizeOrder, Raffle, Win } from './types/campaign'

export const lotteryDetail = get<Reply<Raffle>>('/lottery/lottery_detail')
/** Who won what lately; with `mine` 1 what the user won. */
export const lotteryWin = get<PagedInside<Win>>('/lottery/lottery_win')
export const lotteryLotterys = post<Reply<Draw>>('/lottery/lotterys')
export const lotteryUserOrderList = get<PagedInside<PrizeOrder>>('/lottery/user_order_list')
export const lotteryUserOrderDetail = get<Reply<PrizeOrder>>('/lottery/user_order_detail')
/** One more draw for having shared the raffle. */
export const lotteryShareTimes = post('/lottery/share_times')
