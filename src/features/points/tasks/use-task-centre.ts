import { ref } from 'vue'
import type { HttpReply } from '@/api/request'
import type { DailyTask } from '@/api/types/points'
import { drawAward, getDailyTasks, signinData, taskCenterData } from '@/api/task-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { isAccepted, noAnswer } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'

/** What the person has, and can do for more. Whatever earns something brings the server's newer words for it all. */
export function useTaskCentre() {
  const inviteData = useRecord(taskCenterData)
  const dailyList = useRecord(getDailyTasks)
  const getInviteData = async () => void (await Promise.all([inviteData.load(), dailyList.load()]))

  /** The reply to something that earns Dewbit. When it got lost, the tasks tell whether it counted all the same. */
  const earn = <Body>(call: () => Promise<HttpReply<Body>>, hasCounted: () => boolean, done: string) =>
    withLoading(async () => {
      const reply = await call().catch(() => undefined)
      if (reply) return reply.data
      await getInviteData()
      msg(hasCounted() ? done : noAnswer)
    })

  /** The Dewbit that today's sign-in brought; 0 while there is nothing to celebrate. */
  const integral = ref(0)

  const goSigninData = oneAtATime(async () => {
    const reply = await earn(
      () => signinData({ source: 'app' }),
      () => !!inviteData.data?.signin?.isSigin,
      '签到成功',
    )
    if (!reply) return
    if (reply.code !== 0) return msg(reply.message)
    const earned = Number(reply.data?.signin?.integral)
    if (reply.message === alreadySignedIn || !earned) msg(reply.message)
    else integral.value = earned
    const { data } = inviteData
    if (data) inviteData.data = { ...data, signin: { ...data.signin, isSigin: 1 } }
    await getInviteData()
  })

  const goSuccess = oneAtATime(async (task: DailyTask) => {
    const id = task.daily_task_id
    const isObtained = () => dailyList.data?.some(({ daily_task_id, status }) => daily_task_id === id && status === 'obtained') ?? false
    const reply = await earn(() => drawAward({ task_id: id, source_type: 'app' }), isObtained, '领取成功')
    if (!reply) return
    if (!isAccepted(reply)) return msg(reply.data?.validate || reply.message)
    msg('领取成功')
    dailyList.data = dailyList.data?.map((one) => (one.daily_task_id === id ? { ...one, status: 'obtained' } : one))
    await getInviteData()
  })

  return { inviteData, dailyList, getInviteData, integral, goSigninData, goSuccess }
}

const alreadySignedIn = '今日已签'
