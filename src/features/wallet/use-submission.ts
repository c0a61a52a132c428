import { ref } from 'vue'
import type { HttpReply } from '@/api/request'
import type { WithdrawalForm } from '@/api/types/partner'
import { isAccepted, noAnswer } from '@/shared/changes/answer'
import { toCents } from '@/shared/money/money'
import type { LoadedRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'

export interface Submission {
  /** The amount that is on its way; absent when none is. */
  taken?: string
  /** Why not. */
  words: string
}

type Submit = (amount: string, digits: string) => Promise<HttpReply<{ code?: number; status_code?: number; message?: string }>>

/** Takes money out, never twice: when an answer gets lost, the balance tells whether the money is on its way. */
export function useSubmission(send: Submit, form: Pick<LoadedRecord<WithdrawalForm>, 'data' | 'state' | 'load'>) {
  /** What is under way, in words. */
  const sending = ref('')
  let lost: { amount: string; balance: number } | undefined

  /** Nothing when no money was taken, so that it can be tried again. The lost one may still arrive: whoever tries again asks again. */
  async function findOut(): Promise<Submission | undefined> {
    if (!lost) return undefined
    await form.load()
    if (form.state !== 'ready') return { words: noAnswer }
    const { amount, balance } = lost
    const gone = balance - toCents(form.data?.amount)
    if (!gone) return undefined
    lost = undefined
    return gone === toCents(amount) ? { taken: amount, words: '' } : { words: '没有收到提现结果，请先查看提现记录' }
  }

  async function submit(amount: string, digits: string): Promise<Submission> {
    sending.value = '正在提交'
    try {
      const earlier = await findOut()
      if (earlier) return earlier
      const balance = toCents(form.data?.amount)
      const answer = await send(amount, digits).then(
        ({ data }) => data,
        () => undefined,
      )
      if (answer) return isAccepted(answer) ? { taken: amount, words: '' } : { words: answer.message ?? '' }
      lost = { amount, balance }
      sending.value = '正在查询结果'
      await wait(1000)
      return (await findOut()) ?? { words: noAnswer }
    } finally {
      sending.value = ''
    }
  }

  return { sending, submit, findOut }
}
