import type { Decimal } from '@/api/types/common'

/** A figure with its words, such as `told`已售${count}``; nothing where the server leaves the figure out. */
export const told = (words: TemplateStringsArray, ...figures: unknown[]): string =>
  figures.some((figure) => figure === null || figure === undefined || figure === '') ? '' : String.raw({ raw: words }, ...figures)

/** Those of several that there is something to say about. */
export const known = (...facts: (string | undefined)[]): string[] => facts.filter((fact) => !!fact) as string[]

/** A score of 4 reads 4.0 beside one of 4.5. Nothing where there is none. */
export const tenths = (score?: Decimal | null) => (score || score === 0 ? Number(score).toFixed(1) : undefined)
