import { expect, it, vi } from 'vitest'
import { lookAgain, toggleFollow } from './follow'

const { addOrCancelFocu } = vi.hoisted(() => ({ addOrCancelFocu: vi.fn() }))
vi.mock('@/api/article', () => ({ addOrCancelFocu }))

it.each<[0 | 1, number[], number]>([
  [1, [1], 1],
  [1, [0, 1], 2],
  [0, [1, 0], 2],
])('leaves the account as the button said: %d after the answers %j', async (wanted, answers, calls) => {
  addOrCancelFocu.mockReset().mockImplementation(async () => ({ data: { data: answers.shift() } }))
  expect(await toggleFollow(3, 1, wanted)).toBe(wanted)
  expect(addOrCancelFocu).toHaveBeenCalledTimes(calls)
})

it.each<[string, unknown, () => Promise<unknown>, 0 | 1 | undefined]>([
  ['a follow that went through', 0, async () => 1, 1],
  ['one that ended', '1', async () => 0, 0],
  ['nothing when all is as it was', null, async () => 0, undefined],
  ['nothing when nobody answers', 1, () => Promise.reject(new Error('offline')), undefined],
  ['nothing when the answer does not say', 1, async () => undefined, undefined],
])('tells %s', async (_, former, ask, news) => expect(await lookAgain(() => former, ask)()).toBe(news))
