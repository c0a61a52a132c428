import { shallowReactive } from 'vue'
import { likeEvaluateData, productEvaluateDetailData } from '@/api/goods'
import type { Id, LikeState } from '@/api/types/common'
import type { Evaluation } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { isAccepted, noAnswer } from '@/shared/changes/answer'

const underWay = shallowReactive(new Set<Id>())

/** How its heart is drawn: a tap shows at once, and counts once the server has answered. */
export const isLiked = ({ id, isLike }: Pick<Evaluation, 'id' | 'isLike'>): boolean => (Number(isLike) === 1) !== underWay.has(id)

/** Likes an evaluation or takes the like back: the server says which it was, and by how many it is liked now. */
export async function likeEvaluation({ id, isLike }: Pick<Evaluation, 'id' | 'isLike'>): Promise<LikeState | undefined> {
  if (underWay.has(id)) return undefined
  underWay.add(id)
  try {
    const { data: reply } = await likeEvaluateData({ id })
    if (isAccepted(reply) && reply.data) return reply.data
    msg(reply.message)
  } catch {
    // It may have arrived all the same: sent again, it would take the like back
    const seen = await productEvaluateDetailData({ id }).then(
      ({ data }) => data.data,
      () => undefined,
    )
    if (seen && Number(seen.isLike) !== Number(isLike)) return { isLike: seen.isLike, like_num: seen.like_num }
    msg(noAnswer)
  } finally {
    underWay.delete(id)
  }
  return undefined
}
