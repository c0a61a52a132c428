import type { Decimal, Id } from '@/api/types/common'

/** One thing to show to clients: a post, a treatment or a doctor. */
export interface MarketItem {
  id: Id
  type?: number
  /** Posts and doctors. */
  title?: string
  puretext?: string
  images?: string[]
  video?: string
  /** Treatments. */
  prefix?: string
  name?: string
  company?: { name: string } | null
  sale_price?: Decimal
  market_price?: Decimal
  sku?: { image_url?: string } | null
  /** Doctors. */
  star?: Decimal
  effect?: Decimal
  major?: Decimal
  service?: Decimal
  desc?: string | null
  avatar?: string | null
  share_num?: number
  browse_num?: number
}

/** What nobody has finished yet is left out: treatments without their line for clients, posts and doctors without a title. */
export const isFinished = ({ title, prefix }: MarketItem, type: number) => !!(type === 1 ? prefix : title)

/** The mean of a doctor's four scores. */
export const meanScore = ({ star, effect, major, service }: MarketItem) =>
  [star, effect, major, service].reduce<number>((sum, score) => sum + (Number(score) || 0), 0) / 4
