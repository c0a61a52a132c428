import { post, type Reply } from './request'
import type { Id, Named } from './types/common'

export interface ReviewForm {
  goods?: { goods_img: string; goods_name: string }
  doctor_id?: Named[]
  /** What each half star means in words, like the next four. */
  scores?: { name: string }[]
  milieus?: { name: string }[]
  professions?: { name: string }[]
  services?: { name: string }[]
  effects?: { name: string }[]
}

/** With `prepare` 1: the review's form; else it files the review, and `good_id` is the goods. */
export const appraiseCreate = post<Reply<ReviewForm & { good_id?: Id }>>('/good/appraise/create')
