import type { Address } from '@/runtime/pages'
import { campaignKind, type GroupGoodsRecord } from '@/shared/campaign/group-goods'

/** Where a payment leads. Whoever gets the money back finds the goods as they stand now. */
export function resultPage(groupGoods: GroupGoodsRecord, outcome: 'paid' | 'returned'): Address {
  const { from, group_id, id } = groupGoods
  const isGroupBuy = from === campaignKind.groupBuy
  if (outcome === 'returned') return [isGroupBuy ? '/pagesA/goods-seckill/goods' : '/pagesA/goods-seckill/seckill-goods', { id: id ?? '' }]
  if (!isGroupBuy) return ['/pagesA/goods-seckill/paySuccess']
  const joined = Number(group_id) !== 0
  return joined
    ? ['/pagesA/goods-seckill/pay-success-fail', { type: 'ct_succ', groupGoods }]
    : ['/pagesA/goods-seckill/group-pay-detail', { type: 'kt_succ', groupGoods }]
}
