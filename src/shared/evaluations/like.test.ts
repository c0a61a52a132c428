/*
 * Checks what `likeEvaluation` gives back and what the person is told, with only the two server
 * calls mocked. The turning of the heart and the toast are the real ones.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { likeEvaluateData, productEvaluateDetailData } from '@/api/goods'
import { toast } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import { likeEvaluation } from './like'

vi.mock('@/api/goods', () => ({ likeEvaluateData: vi.fn(), productEvaluateDetailData: vi.fn() }))

const reply = (data: object) => ({ data }) as never

beforeEach(() => {
  // The toast is shared by the whole module, so a message from one test would show up in the next.
  toast.value = undefined
  // Unless a test says otherwise, the answer to a like gets lost.
  vi.mocked(likeEvaluateData).mockReset().mockRejectedValue(new Error())
})

it.each([
  ['arrived', { isLike: 1, like_num: 8 }, { isLike: 1, like_num: 8 }, undefined],
  ['did not arrive', { isLike: 0, like_num: 7 }, undefined, noAnswer],
])('looks up a like whose answer got lost: it %s', async (_, seen, state, told) => {
  vi.mocked(productEvaluateDetailData).mockResolvedValue(reply({ code: 0, data: seen }))
  expect(await likeEvaluation({ id: 3, isLike: 0 })).toEqual(state)
  expect(toast.value?.title).toBe(told)
})

it('takes the likes of two evaluations at once, and one of each', async () => {
  vi.mocked(likeEvaluateData).mockResolvedValue(reply({ code: 0, data: { isLike: 1, like_num: 8 } }))
  // The second 3 comes while the first is still turning under the same key, so it gives undefined.
  // 4 has its own key and goes through.
  const states = await Promise.all([3, 4, 3].map((id) => likeEvaluation({ id, isLike: 0 })))
  expect(states.map((state) => state?.isLike)).toEqual([1, 1, undefined])
})
