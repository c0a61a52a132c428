import type { HttpReply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { isAccepted, noAnswer } from '@/shared/changes/answer'
import { timeOf } from '@/shared/time/dates'
import { useFaults, type Rule } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { useDraft } from '@/shared/forms/use-draft'
import { useOnce } from '@/shared/changes/use-once'

interface Answer {
  code?: number
  status_code?: number
  message?: string
}

interface Options<Draft> {
  /** Said once it is saved. */
  done?: string
  /** For new entries: looks whether the server has it although its answer got lost. What only changes an entry is sent again instead. */
  isKept?: (draft: Draft) => Promise<boolean>
}

/** Whether something was written down within these minutes, and may be what was just sent. */
export const isFresh = (created_at = '') => Math.abs(Date.now() - timeOf(created_at)) < 5 * 60_000

/** A form of the client book: it goes back once the server took it; otherwise it stays as it is and the reason is told. */
export function useBookForm<Draft extends object>(
  initial: () => Draft,
  rules: readonly Rule<Draft>[],
  send: (draft: Draft) => Promise<HttpReply<Answer>>,
  { done = '', isKept }: Options<Draft> = {},
) {
  const page = usePage()
  const draft = useDraft(initial) as Draft
  const { faults, isSound } = useFaults(draft, rules)

  async function answer(): Promise<Answer | undefined> {
    try {
      return (await send(draft)).data
    } catch {
      const found = isKept ? isKept(draft).then((kept) => (kept ? { code: 0 } : undefined)) : send(draft).then(({ data }) => data)
      return found.catch(() => undefined)
    }
  }

  const { busy, run: save } = useOnce(async () => {
    if (!isSound()) return
    const reply = await withLoading(answer, '正在保存')
    if (!reply) return msg(noAnswer)
    if (!isAccepted(reply)) return msg(reply.message || '保存失败，请重试')
    msg(done)
    page.back()
  })

  const untouched = JSON.stringify(initial())
  useLeaveQuestion(() => !busy.value && JSON.stringify(draft) !== untouched)

  return { draft, faults, save }
}
