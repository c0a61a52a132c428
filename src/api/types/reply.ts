/** The body of almost every reply. */
export interface Reply<Data = unknown> {
  /** 0: done. Servers tell it by one of two markers; here it is always this one. */
  code?: number
  message?: string
  data?: Data | null
}

/** Paging fields, wherever they stand. */
export interface Paging {
  current_page: number
  last_page: number
  per_page?: number
  total?: number
}

/** Rows in `data.data`, the paging fields beside them. */
export type PagedInside<Row> = Reply<Paging & { data: Row[] }>
/** Rows in `data`, the paging fields in `meta`. */
export type PagedWithMeta<Row> = Reply<Row[]> & { meta: Paging }
/** Rows in `data`, the paging fields at the top of the body. */
export type PagedOnTop<Row> = Reply<Row[]> & Paging

/** Rows in `data.data`, the paging fields in `data.meta`. */
export interface RowsWithMeta<Row> {
  data: Row[]
  meta: Paging
}

/** With `prepare` 1 the tabs and options of a page come alone, without that its rows. */
export type Prepared<Row, Setup> = Reply<Partial<Paging> & Setup & { data: Row[] }>

/** What a call for a page of a list is sent; some lists call the rows of a page by another name. */
export interface PageQuery {
  page?: number
  limit?: number
  per_page?: number
  pagesize?: number
}
