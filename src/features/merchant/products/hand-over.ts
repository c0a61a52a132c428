import { handOver } from '@/shared/hand-over/hand-over'
import type { ProductFields } from './product'

/** What the category picker and the description's editor begin with, and give back to the form. */
export const productPart = handOver<Partial<ProductFields>>()
