import { ref } from 'vue'
import type { DailyTask } from '@/api/types/points'
import { drawAward, getDailyTasks, signinData, taskCenterData } from '@/api/task-centre'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'
import { useRecord } from '@/shared/loading/use-record'

/** What the person has, and can do for more. Whatever earns something brings the server's newer words for it all. */
export function useTaskCentre() {
  /** The balance, today's sign-in and what can always be done. */
  const inviteData = useRecord(taskCenterData)
  const dailyList = useRecord(getDailyTasks)
  const getInviteData = async () => void (await Promise.all([inviteData.load(), dailyList.load()]))

  /** The Dewbit that today's sign-in brought; 0 while there is nothing to celebrate. */
  const integral = ref(0)

  const { run: goSigninData } = useChange({
    rule: 'asks',
    mask: '加载中',
    send: () => signinData({ source: 'app' }),
    isDone: async () => !!(await taskCenterData()).data.data?.signin?.isSigin,
    async done({ reply, words }) {
      const earned = Number(reply?.data?.signin?.integral)
      if (reply?.message === alreadySignedIn || !earned) msg(words || '签到成功')
      else integral.value = earned
      const { data } = inviteData
      if (data) inviteData.data = { ...data, signin: { ...data.signin, isSigin: 1 } }
      await getInviteData()
    },
  })

  /** Collects the reward of a finished task. */
  const { run: goSuccess } = useChange({
    rule: 'asks',
    mask: '加载中',
    send: ({ daily_task_id }: DailyTask) => drawAward({ task_id: daily_task_id, source_type: 'app' }),
    isDone: async ({ daily_task_id: id }) =>
      !!(await getDailyTasks()).data.data?.some(({ daily_task_id, status }) => daily_task_id === id && status === 'obtained'),
    async done(_outcome, { daily_task_id: id }) {
      msg('领取成功')
      dailyList.data = dailyList.data?.map((one) => (one.daily_task_id === id ? { ...one, status: 'obtained' } : one))
      await getInviteData()
    },
    failed: ({ reply, words }) => msg(reply?.data?.validate || words),
  })

  return { inviteData, dailyList, getInviteData, integral, goSigninData, goSuccess }
}

const alreadySignedIn = '今日已签'
