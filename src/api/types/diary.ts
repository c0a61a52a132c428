import type { Decimal, Id, Named } from './common'
import type { Doctor, HospitalEntry } from './hospital'

export interface RelatedOrder {
  id: Id
  company?: Named | null
  /** What was ordered; the first one stands for all. */
  detail?: { goods_img: string; goods_name: string; goods_num: number }[]
  goods_money: Decimal
}

export interface RelatedGoods extends Named {
  /** 1: it is gone. */
  is_deleted?: number
  sku?: { image_url: string }
  /** Lists name the same doctors differently. */
  doctor?: { name: string }[]
  doctors?: { name: string }[]
  company?: Partial<Named> | null
  sale_price?: Decimal
}

/** What a diary is about. The server numbers the kinds. */
export type Relation = { type: 1; item: RelatedOrder } | { type: 2; item: RelatedGoods } | { type: 3; item: HospitalEntry } | { type: 4; item: Doctor }

/** Of a diary's four scores those that were given: clinic, service, result, doctor. */
export type DiaryScores = Partial<Record<'milieus' | 'services' | 'effects' | 'professions', number>>
