import type { ListedCity } from '@/shared/location/record'
import { queryOf } from './query-of'

/** Sent as they stand here, by position. */
export const goodsSorts = ['默认排序', '就诊最多', '最新上架', '价格最高', '价格最低'].map((name, value) => ({ value, name }))

/** What the panel edits before it is confirmed. */
export interface Screen {
  /** One of `clinicTypes`; 0 for none. */
  hospital_type: number
  price_range_min: string
  price_range_max: string
}

export const emptyScreen = (): Screen => ({ hospital_type: 0, price_range_min: '', price_range_max: '' })

/** A highest price alone begins at 0. A lowest one alone has no upper end. */
export const completePrices = <Prices extends Pick<Screen, 'price_range_min' | 'price_range_max'>>(screen: Prices): Prices =>
  screen.price_range_max && !screen.price_range_min ? { ...screen, price_range_min: '0' } : screen

/** What is chosen above a list of goods; `goodsQuery` makes its query. A field that is missing leaves the choice to the server. */
export interface GoodsFilter {
  sort: number
  city: ListedCity
  company_type?: number
  price_range_min?: string
  price_range_max?: string
}

/** More than people can type. */
const noLimit = '10000000'

/** A lowest price alone is sent with an upper end, as an empty one may count as 0. */
export const goodsQuery = (filter: GoodsFilter) => ({
  ...queryOf(filter),
  ...(filter.price_range_min && !filter.price_range_max && { price_range_max: noLimit }),
})
