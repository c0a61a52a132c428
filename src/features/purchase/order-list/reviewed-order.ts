import type { Id } from '@/api/types/common'
import { setStorage } from '@/phone/storage'
import { push } from '@/runtime/navigation'

/** Where the review page leaves its answer for the list under it. */
export const reviewedKey = 'commentOrderIndex'

export interface ReviewedOrder {
  /** The order's place in the list. */
  index: number | string
  /** -2 once the review was accepted. */
  type: number | string
}

export async function reviewOrder(id: Id, index: number) {
  await setStorage(reviewedKey, { index, type: index } satisfies ReviewedOrder)
  push('/pagesC/order/order-comment', { order_id: id })
}
