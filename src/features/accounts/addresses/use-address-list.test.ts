/*
 * Loses the answer to a deletion, has the list refused as well, and expects the network message
 * instead of a success.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { expect, it, vi } from 'vitest'
import { draftOf } from '@/shared/addresses/address'
import { useAddressList } from './use-address-list'

const told = vi.hoisted(() => vi.fn())
// Confirm says yes once and no from then on: remove asks again after a failure, and the no ends
// it.
vi.mock('@/runtime/feedback', () => ({
  msg: told,
  confirm: vi.fn(async () => false).mockResolvedValueOnce(true),
  withLoading: (work: () => Promise<unknown>) => work(),
}))

it('calls no address deleted while nobody knows: the answer got lost, and the list is refused', async () => {
  setActivePinia(createPinia())
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.includes('/receiver/del')) throw new Error('lost')
    return Response.json({ code: 1, message: '系统忙' })
  })
  const { remove } = effectScope().run(useAddressList)!
  await remove(draftOf({ id: 1 }))
  expect(told).toHaveBeenLastCalledWith('网络异常，请稍后再试')
})
