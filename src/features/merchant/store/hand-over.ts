import type { StoreFields } from '@/api/types/shop'
import { handOver } from '@/shared/hand-over/hand-over'
import type { OpeningHours } from './hours'

/** What the form's own pages begin with, and give back to it. */
export const storePart = handOver<Partial<StoreFields & OpeningHours>>()
