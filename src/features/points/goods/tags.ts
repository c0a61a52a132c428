import type { PointsGoodsDetail } from '@/api/types/points'
import { told } from '@/shared/cards/told'
import { printSum } from '@/shared/money/money'

export const firstOrder = '首单专享'

/** What stands before the name of such goods: whom they are for, and what sending them costs, as far as the server says it. */
export function tagsOf({ exchange_type, shipping, freight_type, freight }: PointsGoodsDetail): string[] {
  const onDelivery = freight_type?.key === 'DEPOSIT' ? freight_type.name : ''
  const toPay = onDelivery ? '' : told`运费￥${printSum(freight)}`
  const sending = shipping && (shipping.value === 0 ? toPay : '包邮')
  return [exchange_type.value === 2 && firstOrder, sending, onDelivery].filter((tag) => !!tag) as string[]
}
