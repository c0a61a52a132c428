import type { Call } from '../frame/endpoints'

/** For whom a record is written out: rows tell what this user follows and likes, and how far away things are. */
export type Reader = Pick<Call, 'world' | 'userId' | 'params'>

/** A believable count that a record keeps: between a tenth of `most` and `most`. */
export const popularity = (id: number, most: number): number => Math.round(most * (0.1 + 0.9 * (((id * 7919) % 997) / 997) ** 2))
