import { deleteAddress, getAddressList, setAddress } from '@/api/address'
import type { HttpReply, Reply } from '@/api/request'
import type { AddressRecord } from '@/api/types/accounts'
import { confirm, msg, withLoading } from '@/runtime/feedback'
import { answerOf } from '@/shared/changes/answer'
import { usePagedList } from '@/shared/loading/use-paged-list'

export function useAddressList() {
  const list = usePagedList(() => getAddressList())

  /** Both changes tell by their message alone whether they were made. */
  async function change(call: () => Promise<HttpReply<Reply>>): Promise<boolean> {
    const answer = await withLoading(() => answerOf(call()), '')
    if (!answer) return false
    const done = answer.message === '操作成功'
    msg(done ? answer.message : '操作失败')
    if (done) void list.refresh()
    return done
  }

  const toDefault = ({ id, is_default }: AddressRecord) => is_default === 1 || change(() => setAddress({ id }))

  /** Asks again after a failure, until it worked or the person gave up. */
  async function remove(address: AddressRecord): Promise<void> {
    if (!(await confirm({ text: '确定要删除该地址吗？', confirmText: '删除' }))) return
    if (address.is_default === 1) return msg('默认地址无法删除哦~')
    if (!(await change(() => deleteAddress({ id: address.id })))) return remove(address)
  }

  return { list, toDefault, remove }
}
