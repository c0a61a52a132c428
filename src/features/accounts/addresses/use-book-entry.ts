import { addAddress, getAddressList } from '@/api/address'
import { isSameId } from '@/api/same-id'
import { msg } from '@/runtime/feedback'
import { useGiveBack } from '@/runtime/page'
import { draftOf, isSame, type AddressDraft } from '@/shared/addresses/address'
import { inTime } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'

/** Saves an entry of the address book, new or changed, and has the list under it load again. */
export function useBookEntry() {
  const tell = useGiveBack('savedAddress')
  const sending = { mask: '保存中', send: (draft: AddressDraft) => addAddress(draft), done: ({ words }: { words: string }) => msg(words || '保存成功') }
  const { run: add } = useChange({ ...sending, rule: 'adds', list: () => getAddressList(), isIt: isSame })
  const { run: change } = useChange({
    ...sending,
    rule: 'overwrites',
    async send(draft: AddressDraft, changes: Partial<AddressDraft>) {
      // Another phone may have saved the same entry since the book was opened
      const book = await inTime(getAddressList())
      const now = book?.data.data?.data?.find(({ id }) => isSameId(id, draft.id))
      return addAddress(now ? { ...draftOf(now), ...changes } : draft)
    },
  })

  return async function send(draft: AddressDraft, changes: Partial<AddressDraft>) {
    const outcome = await (draft.id ? change(draft, changes) : add(draft))
    if (outcome?.done) return () => tell(draft)
  }
}
