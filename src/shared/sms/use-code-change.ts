import type { Reply } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { useChange, type Change } from '@/shared/changes/use-change'
import type { PagedReply } from '@/shared/loading/use-paged-list'
import type { CodeCountdown } from './use-code-countdown'

export type CodeChange<Values extends unknown[], Body extends Reply> = Omit<Extract<Change<Values, Body, PagedReply>, { rule: 'asks' }>, 'rule'>

/**
 * A change that an SMS code proves. A code counts once: when no answer comes it may be used up, so that a new one can
 * be had at once, and `isDone` tells whether the change was made.
 */
export const useCodeChange = <Values extends unknown[], Body extends Reply>(sms: Pick<CodeCountdown, 'endWait'>, change: CodeChange<Values, Body>) =>
  useChange<Values, Body>({
    ...change,
    rule: 'asks',
    failed(outcome, ...values) {
      if (!outcome.reply) sms.endWait()
      return change.failed ? change.failed(outcome, ...values) : msg(outcome.words)
    },
  })
