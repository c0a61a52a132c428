import { reactive } from 'vue'
import { sendRegisterDewbitData } from '@/api/task-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'

/** The Dewbit that a new member can have once. `onLost`: the answer did not come, the server knows whether they did. */
export function useNewUserGift(onLost: () => void) {
  const gift = reactive({
    lqShowed: false,
    isClaimed: false,
    claim: oneAtATime(async () => {
      const reply = await withLoading(() => answerOf(sendRegisterDewbitData({ source: 'app' })))
      if (!reply) return onLost()
      // A refusal is told by `code`, while `status_code` only says that the question was understood
      if (reply.status_code !== 0 || reply.code) return msg(reply.data?.desc || reply.message)
      gift.lqShowed = gift.isClaimed = true
    }),
  })
  return gift
}
