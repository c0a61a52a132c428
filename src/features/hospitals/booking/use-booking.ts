/*
 * Gathers all that booking at a clinic needs: the gift on offer, the form for another name, the
 * SMS code and the sending itself. `isEdit` decides which person `visit` describes. The code's
 * `cache_key` goes from `sendCode` through `sms` into the reservation, so a code has to be asked
 * for before a visit in another name can carry one.
 */
import { computed, toRef } from 'vue'
import { appointInfo } from '@/api/hospital'
import { hasRegisterSms } from '@/api/login'
import type { Hospital, Reservation } from '@/api/types/hospital'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { useDraft } from '@/shared/forms/use-draft'
import { useCodeCountdown } from '@/shared/sms/use-code-countdown'
import { useRecord } from '@/shared/loading/use-record'
import { useSession } from '@/store/session'
import { useReservation } from './reserve'
import { sexCode } from './sex'

/** Books a visit at a clinic: in the member's own name, or in another one with a number that an SMS code proves. */
export function useBooking(clinic: () => Pick<Hospital, 'id' | 'city_id'>, booked: () => void) {
  const session = useSession()
  const gift = useRecord(() => appointInfo({ company_id: clinic().id }), { once: true })

  /** The form for another name is open. */
  const isEdit = useKept('books for another', false)
  // Anything but male, an unknown sex included, starts the form as female, since `sexChoices`
  // offers only these two. `visit` in the member's own name sends the stored code instead, or 0
  // when there is none.
  const ownSex = () => (session.userInfo.info?.sex === sexCode.male ? sexCode.male : sexCode.female)
  const blank = () => ({ sex: ownSex(), name: '', mobile: '', code: '' })
  const typed = useDraft(blank, ['code'], [['sex', 'name', 'mobile']])
  // Tied to the field by `toRef`, so it follows the number as it is typed.
  const sms = useCodeCountdown(toRef(typed, 'mobile'), { pause: 0 })

  async function sendCode() {
    if (!typed.name || !typed.mobile) return msg('请输入名字及手机号码', 2000)
    // The callback returns true for code 0 alone. A refusal shows the server's words; without any
    // answer it returns false and shows nothing itself.
    await sms.ask(async (phone) => {
      const answer = await answerOf(hasRegisterSms({ phone }))
      if (answer?.code === 0) sms.cache_key.value = answer.cache_key
      if (answer) msg(answer.code === 0 ? '验证码发送成功' : wordsOf(answer), 2000)
      return answer?.code === 0
    })
  }

  // Both forms fill the same fields. In the member's own name the mobile, key and code go out
  // empty and `reserve_change_mobile` is 0, so nothing typed for somebody else slips in.
  const visit = (): Reservation => ({
    company_id: clinic().id,
    city_id: clinic().city_id,
    ...(isEdit.value
      ? {
          reserve_name: typed.name,
          reserve_mobile: typed.mobile,
          reserve_sex: typed.sex,
          reserve_change_mobile: 1,
          reserve_cache_key: sms.cache_key.value,
          reserve_verify_code: typed.code,
        }
      : {
          reserve_name: session.userInfo.name ?? '',
          reserve_mobile: '',
          reserve_sex: session.userInfo.info?.sex ?? sexCode.none,
          reserve_change_mobile: 0,
          reserve_cache_key: '',
          reserve_verify_code: '',
        }),
  })

  const reserve = useReservation((words) => {
    msg(words || '预约成功', 2000)
    if (isEdit.value) sms.forget()
    booked()
  })
  async function book() {
    // An outcome without a reply leaves open whether the server took the visit. The wait is ended
    // then, so that a new code can be asked for.
    const outcome = await reserve(visit())
    // The code may be used up
    if (outcome && !outcome.reply) sms.endWait()
  }

  // A gift that failed to load or has no description gives an empty text, which differs from the
  // undefined of one still loading.
  return {
    /** Unknown while it is on its way. */
    gift: computed(() => (gift.state === 'loading' ? undefined : (gift.data?.company?.desc ?? ''))),
    isEdit,
    typed,
    sms,
    sendCode,
    book,
  }
}
