import { ref } from 'vue'
import type { DailyTask } from '@/api/types/points'
import { drawAward, getDailyTasks, signinData, taskCenterData } from '@/api/task-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf, isAccepted } from '@/shared/answer'
import { oneAtATime } from '@/shared/use-once'
import { useRecord } from '@/shared/use-record'

/** What the person has, and can do for more. Whatever earns something brings the server's newer words for it all. */
export function useTaskCentre() {
  const inviteData = useRecord(taskCenterData)
  const dailyList = useRecord(getDailyTasks)
  const getInviteData = async () => void (await Promise.all([inviteData.load(), dailyList.load()]))

  /** The Dewbit that today's sign-in brought; 0 while there is nothing to celebrate. */
  const integral = ref(0)

  const goSigninData = oneAtATime(async () => {
    const reply = await withLoading(() => answerOf(signinData({ source: 'app' })))
    // It may have counted all the same
    if (!reply) return getInviteData()
    if (reply.code !== 0) return msg(reply.message)
    const earned = Number(reply.data?.signin?.integral)
    if (reply.message === alreadySignedIn || !earned) msg(reply.message)
    else integral.value = earned
    await getInviteData()
  })

  const goSuccess = oneAtATime(async (task: DailyTask) => {
    const reply = await withLoading(() => answerOf(drawAward({ task_id: task.daily_task_id, source_type: 'app' })))
    if (reply && !isAccepted(reply)) return msg(reply.data?.validate || reply.message)
    if (reply) {
      msg('领取成功')
      task.status = 'obtained'
    }
    await getInviteData()
  })

  return { inviteData, dailyList, getInviteData, integral, goSigninData, goSuccess }
}

const alreadySignedIn = '今日已签'
