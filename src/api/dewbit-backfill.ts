/*
 * Binds the claim calls to their paths; nothing is sent until one of the resulting functions is
 * called.
 */
import { get, post } from './request'

export const replenishIndex = get('/collection_dewbit/index')
/** The body itself holds the counts. */
export const replenishCount = get('/collection_dewbit/count')
export const replenishCreate = post('/collection_dewbit/create')
export const replenishInstructions = get('/collection_dewbit/instructions')
