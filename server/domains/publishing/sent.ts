import type { Params } from '../../frame/params'

/** The texts of a list that an editor sent; anything else in it is left out. */
export const textsIn = <Field extends string>(params: Params<Field>, name: Field): string[] =>
  params.list(name).filter((value): value is string => typeof value === 'string' && value !== '')

export const recordsIn = <Field extends string>(params: Params<Field>, name: Field): Record<string, unknown>[] =>
  params.list(name).filter((value): value is Record<string, unknown> => typeof value === 'object' && value !== null)
