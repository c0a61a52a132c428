import { get, type PagedInside, type Paging, type Reply } from './request'
import type { Choice } from './types/common'
import type { Exchange, ExchangeRow, LedgerRow, PointsGoods, PointsMall, PointsSeries } from './types/points'

export const getMallCenterData = get<Reply<PointsMall>>('/mall/config')
export const getCateListData = get<Reply<PointsSeries[]>>('/mall/catelist')
/** With `prepare` 1: the sort options alone. */
export const getMallCpListData = get<Reply<Paging & { data?: PointsGoods[]; orderBy?: Choice[] }>>('/mall/goodslist')
export const getRecordListData = get<PagedInside<ExchangeRow>>('/mall/orderlist')
export const getRecordDetailData = get<Reply<Exchange>>('/mall/orderdetail')
export const getDewbitDetailData = get<Reply<Paging & { total_integral: number; data?: LedgerRow[] }>>('/mall/integraldetail')
