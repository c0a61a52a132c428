import { answerDetailData, likeCommentData } from '@/api/article'
import type { Answer } from '@/api/types/content'
import { msg } from '@/runtime/feedback'
import { isAccepted, noAnswer } from '@/shared/answer'

const underWay = new Set<Answer['answer_id']>()

const isLiked = (answer: Answer) => Number(answer.user_info?.like) === 1

function mark(answer: Answer, like: boolean, like_count = (answer.like_count ?? 0) + Number(like) - Number(isLiked(answer))) {
  answer.user_info = { ...answer.user_info, like: Number(like) }
  answer.like_count = like_count
}

/** Likes an answer, or takes the like back. The heart turns at once, and back again when the server refuses. */
export async function likeAnswer(answer: Answer) {
  const { answer_id: id } = answer
  if (underWay.has(id)) return
  underWay.add(id)
  const [before, wish] = [isLiked(answer), !isLiked(answer)]
  mark(answer, wish)

  const reply = await likeCommentData({ type: 'answer', type_id: id }).then(
    ({ data }) => data,
    () => undefined,
  )
  if (reply && !isAccepted(reply)) {
    mark(answer, before)
    msg(reply.message)
  }
  // It may have arrived all the same: sent again, it would take the like back
  if (!reply) {
    const seen = await answerDetailData({ id }).then(
      ({ data }) => data.data ?? undefined,
      () => undefined,
    )
    mark(answer, seen ? isLiked(seen) : before, seen?.like_count)
    if (isLiked(answer) !== wish) msg(noAnswer)
  }
  underWay.delete(id)
}
