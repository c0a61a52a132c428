import type { Decimal, Id } from '@/api/types/common'
import type { OrderRow } from '@/api/types/order'
import { push } from '@/runtime/navigation'
import { clinicOrder } from './order-state'

/** The pages around an order. Clinics and local shops have their own for paying and buying. */

export const openOrder = ({ id, tabType }: Pick<OrderRow, 'id' | 'tabType'>) => push('/pages/order/order_detail', { order_id: id, tabType })

export function payOrder({ id, tabType, need_pay }: { id: Id; tabType: number; need_pay: Decimal }) {
  if (tabType === clinicOrder) push('/pages/money/pay', { order_id: id, shown_money: need_pay })
  else push('/pagesC/order/pay', { order_id: id, total_money: need_pay })
}

/** The page of what was bought, by the kind of its order. */
export const goodsPageOf = (kind: Id) => (Number(kind) === clinicOrder ? '/pages/goods/goods' : '/pagesC/life/goods-detail')

export const buyAgain = ({ table_type, detail }: Pick<OrderRow, 'table_type' | 'detail'>) => push(goodsPageOf(table_type), { id: detail?.[0]?.goods_id ?? '' })
