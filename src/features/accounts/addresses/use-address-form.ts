/*
 * Holds the draft of one address and saves it. A sound draft goes through saveDraft to the server,
 * and on code 0 send returns a function that makes the previous page load its list again. After a
 * lost answer, saveDraft first looks for the draft in the stored addresses, so a second attempt
 * does not add it twice.
 */
import { addAddress, getAddressList } from '@/api/address'
import { msg, withLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { answerOf } from '@/shared/answer'
import { useClosingForm } from '@/shared/forms/use-closing-form'
import { useFaults } from '@/shared/forms/use-faults'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { useDraft } from '@/shared/use-draft'
import { addressRules, hasText, isSame, type AddressDraft } from './address'

export function useAddressForm(address: AddressDraft) {
  const page = usePage()
  const draft = useDraft(() => ({ ...address }))
  const { faults, isSound } = useFaults(draft, addressRules)

  function setRegion({ names, codes }: ChosenRegion) {
    // Codes that are missing become '', so a region with fewer levels leaves no old district_code
    // behind.
    const [province_code = '', city_code = '', district_code = ''] = codes
    Object.assign(draft, { region: names.join('/'), province_code, city_code, district_code })
  }

  /** The answer got lost: the server may have the new address, and what is saved next is that one. */
  let isUnsure = false
  async function saveDraft() {
    if (isUnsure && !draft.id) {
      const answer = await answerOf(getAddressList())
      // Without the list nobody can tell, so nothing is sent and isUnsure stays true for the next
      // attempt.
      if (!answer) return undefined
      draft.id = answer.data?.data?.find((other) => isSame(other, draft))?.id ?? ''
    }
    const answer = await answerOf(addAddress({ ...draft }))
    isUnsure = !answer
    return answer
  }

  async function send() {
    if (!isSound()) return
    const answer = await withLoading(saveDraft, '保存中')
    msg(answer?.message)
    if (answer?.code !== 0) return
    const list = page.prePage<{ getList: () => void }>()
    return () => list?.getList?.()
  }

  return { draft, faults, setRegion, ...useClosingForm(send, () => hasText(draft)) }
}
