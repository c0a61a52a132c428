/*
 * Sends one visit three times with small changes, to show which fields make it the same visit. The
 * key comes from `about` in `useReservation`: clinic, name and mobile, but not the code.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { companyReserve } from '@/api/hospital'
import type { Reservation } from '@/api/types/hospital'
import { confirm } from '@/runtime/feedback'
import { useReservation } from './reserve'

vi.mock('@/api/hospital', () => ({ companyReserve: vi.fn() }))
// The rest of the feedback module stays real. `confirm` answers false, as somebody would who does
// not want to send again.
vi.mock('@/runtime/feedback', async (original) => ({ ...(await original<object>()), msg: vi.fn(), confirm: vi.fn(async () => false) }))

it('asks before it announces the same visit again after a lost answer, also with another code, and none for somebody else', async () => {
  setActivePinia(createPinia())
  vi.mocked(companyReserve)
    .mockRejectedValueOnce(new Error())
    .mockResolvedValue({ data: { code: 0 } } as never)
  const done = vi.fn()
  const reserve = useReservation(done)
  const visit: Reservation = { company_id: 7, reserve_name: '林禾', reserve_sex: 2, reserve_mobile: '13800138011', reserve_verify_code: '12345' }
  await reserve(visit)
  // Another name and number make another key, so this goes out unasked.
  await reserve({ ...visit, reserve_name: '阿禾', reserve_mobile: '13800138012' })
  expect([done.mock.calls.length, vi.mocked(confirm).mock.calls.length]).toEqual([1, 0])
  // Only the code differs from the lost visit, so the question comes, and after the refusal `done`
  // stays at one call.
  await reserve({ ...visit, reserve_verify_code: '67890' })
  expect([done.mock.calls.length, vi.mocked(confirm).mock.calls.length]).toEqual([1, 1])
})
