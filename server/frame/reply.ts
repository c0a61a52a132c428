import type { Params } from './params'

export type Body = Record<string, unknown>

/** Callers test either marker, so every reply carries both. */
export const ok = (data: unknown = null, beside: Body = {}): Body => ({ code: 0, status_code: 0, message: '', data, ...beside })

export const refuse = (message: string, beside: Body = {}): Body => ({ code: 1, status_code: 1, message, data: null, ...beside })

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

/** Rows in `data.data`, the paging fields beside them. */
export const pagedInside = <Row>({ rows, ...paging }: Page<Row>, beside: Body = {}) => ok({ ...paging, data: rows, ...beside })

/** Rows in `data`, the paging fields in `meta`. */
export const pagedWithMeta = <Row>({ rows, ...paging }: Page<Row>, beside: Body = {}) => ok(rows, { meta: paging, ...beside })

/** Rows in `data`, the paging fields at the top of the body. */
export const pagedOnTop = <Row>({ rows, ...paging }: Page<Row>, beside: Body = {}) => ok(rows, { ...paging, ...beside })
