import { productAuditData, productListData } from '@/api/merchant'
import type { Id } from '@/api/types/common'
import type { Product, ProductAudit } from '@/api/types/merchant'
import { isAccepted } from '@/shared/changes/answer'

// How things stand on the server, for a change whose answer got lost

/** Nothing when the product is gone. */
export async function productNow(store_id: Id | undefined, id: Id): Promise<Product | undefined> {
  const { data: reply } = await productListData({ store_id, search: String(id) })
  if (!isAccepted(reply)) throw new Error(reply.message)
  return reply.data?.data?.find((product) => String(product.id) === String(id))
}

/** Whether one of the latest submissions is such a one. */
export async function isFiled(store_id: Id | undefined, isMeant: (audit: ProductAudit) => boolean): Promise<boolean> {
  const { data: reply } = await productAuditData({ store_id, status: -1, page: 1, limit: 20 })
  return reply.data?.data?.some(isMeant) ?? false
}
