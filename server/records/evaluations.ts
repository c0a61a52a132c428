import type { Evaluation as ListedEvaluation } from '@/api/types/goods'
import evaluationSeeds from '../content/evaluations.json' with { type: 'json' }
import { accountOf } from './accounts'
import { commentsOn } from './comments'
import { isMarked, likesOf } from './marks'
import { postPictures } from './pictures'
import { popularity, type Reader } from './reader'
import { seeded } from './table'
import { dateText, daysAgo } from './times'
import { treatments } from './treatments'

/** Of a treatment, or of a shop's service: the other ids are 0. */
export interface Evaluation {
  id: number
  user_id: number
  goods_id: number
  company_id: number
  store_id: number
  service_id: number
  /** Scores in half steps up to 5. */
  scores: number
  milieus: number
  professions: number
  services: number
  effects: number
  is_anonymous: number
  remark: string
  image_url: string[]
  /** The seller's answer; empty for none. */
  acreply: string
  earlier_likes: number
  /** Milliseconds. */
  created_at: number
}

export const evaluations = seeded(evaluationSeeds, ({ days_ago, ...evaluation }, world): Evaluation => ({
  goods_id: 0,
  store_id: 0,
  service_id: 0,
  acreply: '',
  ...evaluation,
  company_id: treatments(world).find(evaluation.goods_id ?? 0)?.company_id ?? 0,
  image_url: evaluation.id % 3 === 0 ? postPictures(evaluation.id, (evaluation.id % 2) + 1) : [],
  earlier_likes: popularity(evaluation.id, 60) - 6,
  created_at: daysAgo(world, days_ago),
}))

/** A row of any list of evaluations. Who wrote an anonymous one stays with the server. */
export function evaluationRow({ world, userId }: Reader, evaluation: Evaluation): ListedEvaluation {
  const account = accountOf(world, evaluation.user_id)
  const user =
    evaluation.is_anonymous || !account
      ? { id: 0, type: 3, name: '匿名用户', avatar: '' }
      : { id: account.id, type: account.type, name: account.name, avatar: account.avatar ?? '' }
  const commentw = commentsOn(world, 'evaluation', evaluation.id).length
  return {
    id: evaluation.id,
    user,
    createdAt: dateText(evaluation.created_at),
    remark: evaluation.remark,
    scores: { name: '综合评分', value: evaluation.scores },
    milieus: { name: '环境', value: evaluation.milieus },
    professions: { name: '专业', value: evaluation.professions },
    services: { name: '服务', value: evaluation.services },
    effects: { name: '效果', value: evaluation.effects },
    image_url: evaluation.image_url,
    acreply: evaluation.acreply,
    isLike: Number(isMarked(world, 'like', userId, 'evaluation', evaluation.id)),
    like_num: likesOf(world, 'evaluation', evaluation),
    commentw,
    comment_num: commentw,
  }
}
