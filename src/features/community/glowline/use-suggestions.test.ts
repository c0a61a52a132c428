import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { getFocuPush } from '@/api/article'
import { useSuggestions } from './use-suggestions'

vi.mock('@/api/article', () => ({ getFocuPush: vi.fn() }))

const account = (id: number) => ({ id, type: 2, name: `医生${id}`, avatar: null })
const reply = (data: unknown) => Promise.resolve({ data: { code: 0, data } }) as never

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(getFocuPush)
    .mockReset()
    .mockReturnValueOnce(reply([account(1), account(2), account(3)]))
})
afterEach(() => vi.useRealTimers())

async function strip() {
  const suggestions = useSuggestions()
  await vi.advanceTimersByTimeAsync(0)
  return { ...suggestions, ids: () => suggestions.accounts.value.map(({ id }) => id) }
}

it('stops asking when the server knows nobody new, and keeps the card', async () => {
  const { accounts, dismiss, ids } = await strip()
  vi.mocked(getFocuPush).mockReturnValue(reply(account(1)))
  void dismiss(accounts.value[1]!)
  await vi.runAllTimersAsync()
  expect(ids()).toEqual([1, 2, 3])
  expect(getFocuPush).toHaveBeenCalledTimes(6)
})

it('gives the place of a followed account to another one, once for two taps', async () => {
  const { accounts, followed, dismiss, ids } = await strip()
  vi.mocked(getFocuPush)
    .mockReturnValueOnce(reply(account(4)))
    .mockReturnValueOnce(reply(account(4)))
  const [first, second] = accounts.value
  void followed(first!)
  void followed(first!)
  void dismiss(second!)
  await vi.runAllTimersAsync()
  expect(ids()).toEqual([4, 3])
})
