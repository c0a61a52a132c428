/*
 * Claims the gift for new members and keeps in a reactive object whether it was claimed. `claim`
 * notes the state of the button before it runs the change, because `isDone` later compares the
 * task centre with it.
 */
import { reactive } from 'vue'
import { sendRegisterDewbitData, taskCenterData } from '@/api/task-centre'
import type { TaskCell } from '@/api/types/points'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'

export const isNewUserGift = ({ type }: TaskCell) => type?.key === 'NEW_REGISTERED'
/** The server's word on the button of whoever has it. */
export const claimed = '已领取'

/** The Dewbit that a new member can have once. */
export function useNewUserGift() {
  let hadBefore = false
  const { run } = useChange({
    rule: 'asks',
    isDone: async () => {
      const { data: centre } = (await taskCenterData()).data
      return !hadBefore && Object.values(centre?.task ?? {}).some((task) => isNewUserGift(task) && task.btn === claimed)
    },
    send: () => sendRegisterDewbitData({ source: 'app' }),
    mask: '',
    failed: ({ reply, words }) => msg(reply?.data?.desc || words),
    done: () => void (gift.lqShowed = gift.isClaimed = true),
  })
  const gift = reactive({
    lqShowed: false,
    isClaimed: false,
    claim(task: TaskCell) {
      // Must be set before `run`: a button that said `claimed` beforehand proves nothing about
      // this request.
      hadBefore = task.btn === claimed
      return run()
    },
  })
  return gift
}
