import { likeEvaluateData } from '@/api/goods'
import type { LikeState } from '@/api/types/common'
import type { Evaluation } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { answerOf, isAccepted } from '@/shared/answer'
import { oneAtATime } from '@/shared/use-once'

/** Likes an evaluation or takes the like back: the server says which it was, and by how many it is liked now. */
export const likeEvaluation = oneAtATime(async ({ id }: Evaluation): Promise<LikeState | undefined> => {
  const reply = await answerOf(likeEvaluateData({ id }))
  if (!reply) return undefined
  if (isAccepted(reply) && reply.data) return reply.data
  msg(reply.message)
  return undefined
})
