import { addTechnicianData, technicianAuditData, techniciandetailData } from '@/api/merchant'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { inAnyState } from '@/shared/changes/in-any-state'
import { useChange } from '@/shared/changes/use-change'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { isChanged, useDraft } from '@/shared/forms/use-draft'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'
import { reviewStates } from '../listing/under-review'
import { fieldsOf, newTechnician, saysTheSame, technicianRules, type TechnicianDraft } from './technician'

/** Somebody new, or a change: the platform looks at both before customers see them. */
export function useTechnicianForm() {
  const page = usePage('/pagesC/technician-admin/add-technician')
  const { id = '' } = page.query
  const isEdit = page.query.type === 'edit'
  if (isEdit) page.setTitle('编辑技师信息')

  const technician = useRecord(() => techniciandetailData({ store_id: page.query.store_id ?? '', id }), { immediate: isEdit })
  const draft = useDraft(() => (technician.data ? fieldsOf(technician.data) : newTechnician()))
  const { faults, isSound } = useFaults<TechnicianDraft>(draft, technicianRules)

  let isSent = false
  const sent = () => ({ store_id: String(technician.data?.store?.id ?? page.query.store_id ?? ''), ...draft, ...(isEdit && { table_id: id }) })
  const { run: send } = useChange({
    rule: 'adds',
    mask: '正在提交',
    list: ({ store_id }: ReturnType<typeof sent>) => inAnyState(reviewStates, (status) => technicianAuditData({ store_id, status, page: 1, limit: 20 })),
    // Whoever fills in the form anew sends the same picture under another name
    about: ({ image, ...fields }) => ['technician', fields],
    isIt: ({ content }, fields) => !!content && saysTheSame({ ...fields, image: content.image }, content),
    send: (fields: ReturnType<typeof sent>) => addTechnicianData(fields),
    async done() {
      isSent = true
      msg(isEdit ? '编辑成功,待审核' : '添加成功,待审核', 1000)
      await wait(1500)
      page.back()
    },
  })
  function submit() {
    if (isEdit && !isChanged(draft)) return msg('您还未修改内容')
    if (isSound()) return send(sent())
  }
  useLeaveQuestion(() => !isSent && isChanged(draft))

  return { isEdit, draft, technician, faults, submit }
}
