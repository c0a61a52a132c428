import { likeEvaluateData, productEvaluateDetailData } from '@/api/goods'
import type { LikeState } from '@/api/types/common'
import type { Evaluation } from '@/api/types/goods'
import { tellMark } from '@/shared/changes/marks'
import { isOn, isTurning, turnHeart } from '@/shared/changes/turn-heart'

type Likeable = Pick<Evaluation, 'id' | 'isLike'>

const keyOf = ({ id }: Likeable) => `evaluation ${id}`

/** How its heart is drawn. */
export const isLiked = (evaluation: Likeable): boolean => isOn(evaluation) !== isTurning(keyOf(evaluation))

/** Likes an evaluation or takes the like back. Gives how it stands then; nothing when all stayed as it was, which the person has been told. */
export async function likeEvaluation(evaluation: Likeable): Promise<LikeState | undefined> {
  const { id } = evaluation
  const liked = isOn(evaluation)
  const state = await turnHeart(keyOf(evaluation), liked, {
    send: () => likeEvaluateData({ id }),
    look: async () => (await productEvaluateDetailData({ id })).data.data,
  })
  if (!state || isOn(state) === liked) return undefined
  const { isLike, like_num } = state
  tellMark({ of: 'evaluation', id, state: { isLike, like_num } })
  return { isLike, like_num }
}
