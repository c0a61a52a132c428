import type { Params } from '../../frame/params'

/** The texts of a list that an editor sent; anything else in it is left out. */
export const textsIn = (params: Params, name: string): string[] =>
  params.list(name).filter((value): value is string => typeof value === 'string' && value !== '')

export const recordsIn = (params: Params, name: string): Record<string, unknown>[] =>
  params.list(name).filter((value): value is Record<string, unknown> => typeof value === 'object' && value !== null)
