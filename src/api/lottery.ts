import { get, post } from './request'

export const lotteryDetail = get('/lottery/lottery_detail')
/** Who won what lately; with `mine` 1 what the user won. */
export const lotteryWin = get('/lottery/lottery_win')
export const lotteryLotterys = post('/lottery/lotterys')
export const lotteryUserOrderList = get('/lottery/user_order_list')
export const lotteryUserOrderDetail = get('/lottery/user_order_detail')
/** One more draw for having shared the raffle. */
export const lotteryShareTimes = post('/lottery/share_times')
