import type { Id } from '@/api/types/common'
import { handOver } from '@/shared/hand-over/hand-over'

/** From the review page to the list of orders under it: the order that has its review now. Those of clinics and of shops may have the same id. */
export const reviewedOrder = handOver<{ id: Id; table_type: Id }>()
