import { answerDetailData, likeCommentData } from '@/api/article'
import type { LikeState } from '@/api/types/common'
import type { Answer } from '@/api/types/content'
import { isOn, isTurning, turnHeart } from '@/shared/changes/turn-heart'

const stateOf = ({ user_info, like_count }: Answer): LikeState => ({ isLike: Number(user_info?.like ?? 0), like_num: like_count })

/** Likes an answer, or takes the like back. The heart answers at once. */
export async function likeAnswer(answer: Answer) {
  const { answer_id: id } = answer
  const key = `answer ${id}`
  if (isTurning(key)) return
  const before = stateOf(answer)
  const liked = isOn(before)
  const after = { isLike: Number(!liked), like_num: before.like_num === undefined ? undefined : before.like_num + (liked ? -1 : 1) }

  const show = ({ isLike, like_num }: LikeState) => Object.assign(answer, { user_info: { ...answer.user_info, like: isLike }, like_count: like_num })
  show({ ...before, isLike: after.isLike })
  const state = await turnHeart(key, liked, {
    async send() {
      const reply = await likeCommentData({ type: 'answer', type_id: id })
      // The server does not tell how it stands now
      return { ...reply, data: { ...reply.data, data: after } }
    },
    async look() {
      const { data: seen } = (await answerDetailData({ id })).data
      return seen && stateOf(seen)
    },
  })
  show(state ?? before)
}
