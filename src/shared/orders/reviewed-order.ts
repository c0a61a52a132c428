import type { OrderRow } from '@/api/types/order'
import { getStorageSync, setStorage } from '@/phone/storage'
import { push } from '@/runtime/navigation'

/** Where the review page leaves its answer for the list under it. */
export const reviewedKey = 'commentOrderIndex'

export interface ReviewedOrder {
  /** The order's place in the list. */
  index: number | string
  /** -2 once the review was accepted. */
  type: number | string
}

/** Opens the review of an order. `index` is its place in the list. */
export async function reviewOrder({ id, table_type }: Pick<OrderRow, 'id' | 'table_type'>, index: number) {
  // Without storage the list learns of the review when it is loaded again
  await setStorage(reviewedKey, { index, type: index } satisfies ReviewedOrder).catch(() => {})
  push('/pagesC/order/order-comment', { order_id: id, tabType: table_type })
}

/** Tells the list that the review was accepted. */
export async function markReviewed() {
  const opened = getStorageSync(reviewedKey)
  if (opened) await setStorage(reviewedKey, { ...opened, type: -2 } satisfies ReviewedOrder).catch(() => {})
}
