import type { Reply } from '@/api/request'
import { usePage } from '@/runtime/page'
import { useChange, type Change } from '@/shared/changes/use-change'
import { isChanged, useDraft } from '@/shared/forms/use-draft'
import { useFaults, type Rule } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import type { PagedReply } from '@/shared/loading/use-paged-list'

/** A form of the partners' pages: it closes once the server took it, unless `done` says more; otherwise it stays as it is and the reason is told. */
export function usePartnerForm<Draft extends object, List extends PagedReply = PagedReply>(
  initial: () => Draft,
  rules: readonly Rule<Draft>[],
  change: Change<[draft: Draft], Reply, List>,
  /** See `useDraft`. */
  together?: readonly (readonly (keyof Draft & string)[])[],
) {
  const page = usePage()
  const draft = useDraft(initial, [], together) as Draft
  const { faults, isSound } = useFaults(draft, rules)

  const { busy, run } = useChange({ mask: '正在保存', refusal: () => '保存失败，请重试', done: () => page.back(), ...change })

  useLeaveQuestion(() => !busy.value && isChanged(draft))

  return { draft, faults, save: () => void (isSound() && run(draft)) }
}
