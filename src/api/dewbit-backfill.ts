import { get, post, type PagedWithMeta, type Reply } from './request'
import type { BackfillClaim } from './types/points'

export const replenishIndex = get<PagedWithMeta<BackfillClaim>>('/collection_dewbit/index')
/** The body itself holds the counts. */
export const replenishCount = get<{ processing: number; not_through: number; complete: number }>('/collection_dewbit/count')
export const replenishCreate = post('/collection_dewbit/create')
export const replenishInstructions = get<Reply<{ content: string }>>('/collection_dewbit/instructions')
