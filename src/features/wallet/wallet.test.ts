/*
 * Checks that a partner's withdrawal reads the same whether the endpoint puts its fields at the
 * top of the answer or inside `data`.
 */
import { expect, it, vi } from 'vitest'
import { withdrawDetailData } from '@/api/partner'
import { stateOf, walletOf } from './wallet'

vi.mock('@/api/partner', () => ({ withdrawDetailData: vi.fn() }))

const withdrawal = { amount: 20, created_at: '2026-05-20', status: 2 }

// The second case has no status on top, which is what makes `detail` hand the answer on unwrapped.
it.each([
  ['alone', { ...withdrawal, code: 0 }],
  ['in `data`', { amount: undefined, created_at: '', code: 0, data: withdrawal }],
])('reads a withdrawal that comes %s', async (_way, data) => {
  vi.mocked(withdrawDetailData).mockResolvedValue({ data, statusCode: 200, header: {}, errMsg: '' } as never)
  const { data: reply } = await walletOf({ type: 'partner' }).detail(3)
  expect(reply).toMatchObject({ code: 0, data: withdrawal })
  expect(stateOf(reply.data!)).toBe(2)
})
