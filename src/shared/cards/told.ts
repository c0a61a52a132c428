import type { Decimal } from '@/api/types/common'
import { unknownSum } from '../money/money'

/** A figure with its words, such as `told`已售${count}`` or `told`约${printSum(price)}元``; nothing where the server leaves the figure out. */
export const told = (words: TemplateStringsArray, ...figures: unknown[]): string =>
  figures.some((figure) => figure === null || figure === undefined || figure === '' || figure === unknownSum) ? '' : String.raw({ raw: words }, ...figures)

/** Those of several that there is something to say about. */
export const known = (...facts: (string | undefined)[]): string[] => facts.filter((fact) => !!fact) as string[]

/** A score of 4 reads 4.0 beside one of 4.5, and 0 stays 0. Nothing where there is none. */
export const tenths = (score?: Decimal | null) => (score ? Number(score).toFixed(1) : score === 0 ? '0' : undefined)
