import type { Paging } from '@/api/types/reply'
import type { Params } from './params'

export type Body = Record<string, unknown>

/** Fits every call. */
export type Refusal = {
  code: number
  message: string
  data: unknown
}

// What a call gives is known where its handler returns: the functions below take from there what they may be told.
type Told<Given> = Given extends Refusal | Promise<unknown> ? never : Given
type Without<Given, Names extends PropertyKey> = string extends keyof Given ? Body : [keyof Given] extends [never] ? Body : Omit<Given, Names>
type Beside<Given, Names extends PropertyKey = never> = Given extends unknown ? Without<Given, Names | 'data' | keyof Markers> & Markers : never
type Needed<Fields> = Partial<Fields> extends Fields ? [beside?: Fields] : [beside: Fields]
type DataOf<Given> = Given extends { data?: infer Data } ? Data : unknown
type RowOf<Data> = NonNullable<Data> extends readonly (infer Row)[] ? Row : unknown

interface Markers {
  code?: number
  message?: string
}

/** What a reply is that was made where no call says what it gives: it fits none. */
declare class Unknown {
  private mark: never
}

export function ok<Given extends object = Unknown>(data?: DataOf<Told<Given>>, ...beside: Needed<Beside<Told<Given>>>): Given
export function ok(data: unknown = null, beside: object = {}): object {
  return { code: 0, message: '', data, ...beside }
}

/** What a list answers with `prepare` 1: its tabs and options, without rows. */
export function prepared<Given extends object = Unknown>(setup: Omit<NonNullable<DataOf<Told<Given>>>, 'data'>): Given
export function prepared(setup: object): object {
  return ok<Body>(setup)
}

export const refuse = (message: string, beside: Body = {}): Refusal => ({ code: 1, message, data: null, ...beside })

/** Says what is wrong with a field, in the form of the "/v1/" calls. */
export const invalid = (validate: string, beside: Body = {}): Refusal => refuse(validate, { data: { validate, ...beside } })

export interface Page<Row> {
  rows: Row[]
  current_page: number
  last_page: number
  per_page: number
  total: number
}

/** The page that the call asks for with `page` and `limit`, `per_page` or `pagesize`. */
export function pageOf<Row>(rows: readonly Row[], params: Params, size = 10): Page<Row> {
  const asked = params.number('limit') || params.number('per_page') || params.number('pagesize') || size
  const per_page = Math.min(Math.max(Math.trunc(asked), 1), 100)
  const current_page = Math.max(Math.trunc(params.number('page', 1)), 1)
  return {
    rows: rows.slice((current_page - 1) * per_page, current_page * per_page),
    current_page,
    last_page: Math.max(Math.ceil(rows.length / per_page), 1),
    per_page,
    total: rows.length,
  }
}

/** A page with its rows written out as the call gives them. */
export const withRows = <Kept, Row>({ rows, ...paging }: Page<Kept>, write: (row: Kept) => NoInfer<Row>): Page<Row> => ({
  ...paging,
  rows: rows.map((row) => write(row)),
})

/** What `ok` is told where the rows stand in `data.data` and the paging fields in `data.meta`. */
export const rowsWithMeta = <Row>({ rows, ...meta }: Page<Row>) => ({ data: rows, meta })

/** Rows in `data.data`, the paging fields beside them. */
export function pagedInside<Given extends object = Unknown>(
  page: Page<RowOf<DataOf<NonNullable<DataOf<Told<Given>>>>>>,
  ...beside: Needed<Without<NonNullable<DataOf<Told<Given>>>, keyof Paging | 'data'>>
): Given
export function pagedInside({ rows, ...paging }: Page<unknown>, beside: object = {}): object {
  return ok<Body>({ ...paging, data: rows, ...beside })
}

/** Rows in `data`, the paging fields in `meta`. */
export function pagedWithMeta<Given extends object = Unknown>(page: Page<RowOf<DataOf<Told<Given>>>>, ...beside: Needed<Beside<Told<Given>, 'meta'>>): Given
export function pagedWithMeta({ rows, ...paging }: Page<unknown>, beside: object = {}): object {
  return ok<Body>(rows, { meta: paging, ...beside })
}

/** Rows in `data`, the paging fields at the top of the body. */
export function pagedOnTop<Given extends object = Unknown>(page: Page<RowOf<DataOf<Told<Given>>>>, ...beside: Needed<Beside<Told<Given>, keyof Paging>>): Given
export function pagedOnTop({ rows, ...paging }: Page<unknown>, beside: object = {}): object {
  return ok<Body>(rows, { ...paging, ...beside })
}
