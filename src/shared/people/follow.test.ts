import { expect, it } from 'vitest'
import { lookAgain } from './follow'

it.each<[string, unknown, () => Promise<unknown>, 0 | 1 | undefined]>([
  ['a follow that went through', 0, async () => 1, 1],
  ['one that ended', '1', async () => 0, 0],
  ['nothing when all is as it was', null, async () => 0, undefined],
  ['nothing when nobody answers', 1, () => Promise.reject(new Error('offline')), undefined],
  ['nothing when the answer does not say', 1, async () => undefined, undefined],
])('tells %s', async (_, former, ask, news) => expect(await lookAgain(() => former, ask)()).toBe(news))
