/*
 * Holds the form for a visit, checks it, and sends it through `useReservation` once the login
 * guard lets it pass. Success shows a message and leaves the page.
 */
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { useFaults, type Rule } from '@/shared/forms/use-faults'
import { useDraft } from '@/shared/forms/use-draft'
import { useLoginGuard } from '@/shared/login/guard'
import { isMobile } from '@/shared/login/phone-number'
import { useReservation } from './reserve'
import { sexCode } from './sex'

/**
 * A function, so that each call gives a fresh object; the rules below take their field names from
 * its type.
 */
const blank = () => ({ name: '', phone: '', sex: sexCode.none })

const rules: Rule<ReturnType<typeof blank>>[] = [
  ['name', '请输入姓名'],
  ['phone', '手机号不能为空'],
  ['phone', '手机号格式有误', ({ phone }) => !isMobile(phone)],
]

/** A visit at the clinic whose number came with the page, for anybody. */
export function useAppointment() {
  const page = usePage('/pagesB/hospital/appointment')
  const { guarded } = useLoginGuard()
  const draft = useDraft(blank)
  const { faults, isSound } = useFaults(draft, rules)

  // Built only when it is sent, so it carries what the draft holds at that moment.
  const visit = () => ({ company_id: page.query.id ?? '', reserve_name: draft.name, reserve_mobile: draft.phone, reserve_sex: draft.sex })
  const send = useReservation(() => {
    msg('预约成功')
    page.back()
  })

  // The form is checked first: with a fault in it, the login guard is never reached.
  return { draft, faults, toAppoint: () => isSound() && guarded(() => send(visit())) }
}
