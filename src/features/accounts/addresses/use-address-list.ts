/*
 * Offers the address list with two changes, making an address the default and deleting it. Both
 * run through useChange with the shared handlers in telling, which report the outcome and reload
 * the list after a success.
 */
import { deleteAddress, getAddressList, setAddress } from '@/api/address'
import type { Reply } from '@/api/request'
import type { AddressRecord } from '@/api/types/accounts'
import { confirm, msg } from '@/runtime/feedback'
import { isAccepted } from '@/shared/changes/answer'
import { useChange, type Outcome } from '@/shared/changes/use-change'
import { usePagedList } from '@/shared/loading/use-paged-list'

const taken = '操作成功'

export function useAddressList() {
  const list = usePagedList(() => getAddressList())

  const telling = {
    mask: '',
    // Both changes tell by their message alone whether they were made
    accepts: ({ message }: Reply) => message === taken,
    done() {
      msg(taken)
      void list.refresh()
    },
    // A reply means the server refused; without one, the words say what went wrong on the way.
    failed: ({ reply, words }: Outcome) => msg(reply ? '操作失败' : words),
  }
  const { run: makeDefault } = useChange({ ...telling, rule: 'overwrites', send: ({ id }: AddressRecord) => setAddress({ id }) })
  const { run: drop } = useChange({
    ...telling,
    rule: 'asks',
    send: ({ id }: AddressRecord) => deleteAddress({ id }),
    async isDone({ id }) {
      const { data: reply } = await getAddressList()
      // A refused list has no rows either, so without isAccepted it would pass for proof that the
      // address is gone.
      return isAccepted(reply) && !reply.data?.data?.some((left) => left.id === id)
    },
  })

  // An address that is the default already yields true without a request.
  const toDefault = (address: AddressRecord) => address.is_default === 1 || makeDefault(address)

  /** Asks again after a failure, until it worked or the person gave up. */
  async function remove(address: AddressRecord): Promise<void> {
    if (!(await confirm({ text: '确定要删除该地址吗？', confirmText: '删除' }))) return
    if (address.is_default === 1) return msg('默认地址无法删除哦~')
    const outcome = await drop(address)
    // Without words the login has begun
    if (outcome?.words && !outcome.done) return remove(address)
  }

  return { list, toDefault, remove }
}
