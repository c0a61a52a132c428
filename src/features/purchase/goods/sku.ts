import type { Goods, Sku } from '@/api/types/goods'
import { toCents, type Cents } from '@/shared/money/money'

/** The SKU shown first. Of several main ones the last counts; without any it is the first of all. */
export const mainSku = (skus: readonly Sku[]): Sku | undefined => skus.findLast(({ is_main }) => Number(is_main) === 1) ?? skus[0]

/** What is paid in the app. */
export const depositOf = (sku: Sku | undefined): Cents => toCents(sku?.reserve_price?.a)

/** What is left to pay at the clinic. */
export const balanceOf = (sku: Sku | undefined): Cents => toCents(sku?.sale_price) - depositOf(sku)

/** Goods of a clinic that is not approved are off the shelf as well. */
export const isOffShelf = ({ is_sale, company }: Goods): boolean => is_sale === 0 || (company.is_audit ?? 1) !== 1
