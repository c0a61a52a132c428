import { addAddress, getAddressList } from '@/api/address'
import type { Id } from '@/api/types/common'
import { msg, withLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { isSame, type AddressDraft } from '@/shared/addresses/address'
import { answerOf } from '@/shared/changes/answer'

/** Saves an entry of the address book, new or changed, and has the list under it load again. */
export function useBookEntry() {
  const page = usePage()
  /** The answer got lost: the server may have the new address, and what is saved next is that one. */
  let isUnsure = false
  let foundId: Id = ''

  async function save(draft: AddressDraft) {
    if (isUnsure && !draft.id && !foundId) {
      const answer = await answerOf(getAddressList())
      if (!answer) return undefined
      foundId = answer.data?.data?.find((other) => isSame(other, draft))?.id ?? ''
    }
    const answer = await answerOf(addAddress({ ...draft, id: draft.id || foundId }))
    isUnsure = !answer
    return answer
  }

  return async function send(draft: AddressDraft) {
    const answer = await withLoading(() => save(draft), '保存中')
    msg(answer?.message)
    if (answer?.code !== 0) return
    const list = page.prePage<{ getList: () => void }>()
    return () => list?.getList?.()
  }
}
