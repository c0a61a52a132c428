import { addAddress, getAddressList } from '@/api/address'
import { msg } from '@/runtime/feedback'
import { useGiveBack } from '@/runtime/page'
import { isSame, type AddressDraft } from '@/shared/addresses/address'
import { useChange } from '@/shared/changes/use-change'

/** Saves an entry of the address book, new or changed, and has the list under it load again. */
export function useBookEntry() {
  const tell = useGiveBack('savedAddress')
  const sending = { mask: '保存中', send: (draft: AddressDraft) => addAddress(draft), done: ({ words }: { words: string }) => msg(words || '保存成功') }
  const { run: add } = useChange({ ...sending, rule: 'adds', list: () => getAddressList(), isIt: isSame })
  const { run: change } = useChange({ ...sending, rule: 'overwrites' })

  return async function send(draft: AddressDraft) {
    const outcome = await (draft.id ? change(draft) : add(draft))
    if (outcome?.done) return () => tell(draft)
  }
}
