import type { Id } from '@/api/types/common'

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

/** One price alone is the highest one, in whichever field it was typed. */
export function completePrices<Prices extends Pick<Screen, 'price_range_min' | 'price_range_max'>>(screen: Prices): Prices {
  const { price_range_min: least, price_range_max: most } = screen
  return Boolean(least) === Boolean(most) ? screen : { ...screen, price_range_min: '0', price_range_max: most || least }
}

/** The chosen part of the goods query. A field that is missing leaves the choice to the server. */
export interface GoodsFilter {
  sort: number
  city_id?: Id
  company_type?: number
  price_range_min?: string
  price_range_max?: string
}
