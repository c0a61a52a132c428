import type { ListedCity } from '@/shared/location/record'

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

/** A highest price alone begins at 0. A lowest one alone has no upper end, for which the server takes an empty field. */
export const completePrices = <Prices extends Pick<Screen, 'price_range_min' | 'price_range_max'>>(screen: Prices): Prices =>
  screen.price_range_max && !screen.price_range_min ? { ...screen, price_range_min: '0' } : screen

/** What is chosen above a list of goods; `queryOf` makes its query. A field that is missing leaves the choice to the server. */
export interface GoodsFilter {
  sort: number
  city: ListedCity
  company_type?: number
  price_range_min?: string
  price_range_max?: string
}
