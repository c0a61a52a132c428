import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import type { WithdrawalForm } from '@/api/types/partner'
import { noAnswer } from '@/shared/changes/answer'
import type { LoadedRecord } from '@/shared/loading/use-record'
import { useSubmission } from './use-submission'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const account = (amount: string): WithdrawalForm => ({ amount, true_name: '林禾', bank_info: '鹭岛银行(6621)', setting_password: true })

/** The answer gets lost; then the balance reads as given, or can't be read either. */
function afterALoss(balances: (string | undefined)[]) {
  const form = reactive({
    data: account('500.10'),
    state: 'ready' as LoadedRecord<unknown>['state'],
    load: async () => {
      const amount = balances.shift()
      form.state = amount ? 'ready' : 'failed'
      if (amount) form.data = account(amount)
    },
  })
  const send = vi.fn(() => Promise.reject(new Error('lost')))
  return { send, ...useSubmission(send, form) }
}

it.each([
  ['400.05', { taken: '100.05', words: '' }],
  ['500.10', { words: noAnswer }],
  ['450.00', { words: '没有收到提现结果，请先查看提现记录' }],
])('finds out by a balance of %s what became of a lost answer', async (balance, outcome) => {
  const { submit } = afterALoss([balance])
  const done = submit('100.05', '246810')
  await vi.runAllTimersAsync()
  expect(await done).toEqual(outcome)
})

it('goes on asking while nobody knows, and sends nothing meanwhile', async () => {
  const { send, submit, findOut } = afterALoss([undefined, undefined, '400.05'])
  const done = submit('100.05', '246810')
  await vi.runAllTimersAsync()
  expect(await done).toEqual({ words: noAnswer })
  expect(await findOut()).toEqual({ words: noAnswer })
  expect(await findOut()).toEqual({ taken: '100.05', words: '' })
  expect(await findOut()).toBeUndefined()
  expect(send).toHaveBeenCalledOnce()
})

it('takes nothing twice when the lost one arrives late', async () => {
  const { send, submit } = afterALoss(['500.10', '400.05'])
  const outcomes = []
  for (let time = 0; time < 2; time++) {
    const done = submit('100.05', '246810')
    await vi.runAllTimersAsync()
    outcomes.push(await done)
  }
  expect(outcomes).toEqual([{ words: noAnswer }, { taken: '100.05', words: '' }])
  expect(send).toHaveBeenCalledOnce()
})
