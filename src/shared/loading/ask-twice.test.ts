import { expect, it, vi } from 'vitest'
import { askTwice } from './ask-twice'

it.each([
  ['nothing came back', { errMsg: 'request:fail' }, true, 2],
  ['the time was up', { errMsg: 'request:fail timeout' }, true, 1],
  ['the server refused', { errMsg: 'request:ok', statusCode: 500 }, true, 1],
  ['the code is at fault', new TypeError('undefined'), true, 1],
  ['nothing came back, but something else is asked for by now', { errMsg: 'request:fail' }, false, 1],
])('asks as often as it helps when %s', async (_case, reason, isWanted, times) => {
  vi.useFakeTimers()
  const ask = vi.fn().mockRejectedValueOnce(reason).mockResolvedValue('answer')
  const outcome = askTwice(ask, () => isWanted).catch((thrown: unknown) => thrown)
  await vi.advanceTimersByTimeAsync(500)
  expect([await outcome, ask.mock.calls.length]).toEqual([times === 2 ? 'answer' : reason, times])
})
