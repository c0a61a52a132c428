/*
 * Drives useEvaluations with the API calls and the message mocked, while the like helper and the
 * record run for real. The cases cover what a like tells and whether it reloads, which of two
 * overlapping loads wins, and what a failed load leaves behind.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Evaluation } from '@/api/types/goods'
import { useEvaluations } from './use-evaluations'

/**
 * The mock factories run before the imports, so what they hand out has to be hoisted too.
 */
const { likeEvaluateData, productEvaluateListData, msg } = vi.hoisted(() => ({ likeEvaluateData: vi.fn(), productEvaluateListData: vi.fn(), msg: vi.fn() }))
vi.mock('@/api/goods', () => ({ likeEvaluateData, productEvaluateListData }))
vi.mock('@/runtime/feedback', () => ({ msg }))

const evaluation = (like_num: number, isLike = 0): Evaluation => ({
  id: 7,
  user: { name: '小林不熬夜', avatar: '' },
  createdAt: '2024-05-18',
  remark: '',
  isLike,
  like_num,
})
/**
 * From the outside in: the response's body, the reply's page, and the page's rows.
 */
const listOf = (like_num: number) => ({ data: { data: { data: [evaluation(like_num)] } } })

beforeEach(() => {
  vi.resetAllMocks()
  productEvaluateListData.mockResolvedValue(listOf(13))
})

it.each([
  ['liked', 0, { data: { isLike: 1, like_num: 13 } }, '点赞成功', 1],
  ['no longer liked', 1, { data: { isLike: 0, like_num: 11 } }, '取消点赞', 1],
  ['refused', 0, { data: null, message: '该评价不存在' }, '该评价不存在', 0],
])('says what became of a like that was %s', async (_, isLike, reply, told, reloads) => {
  likeEvaluateData.mockResolvedValue({ data: reply })
  await useEvaluations(1).clickLike(evaluation(12, isLike))
  expect(msg.mock.calls).toEqual([[told]])
  expect(productEvaluateListData).toHaveBeenCalledTimes(reloads)
})

it('keeps the newer list when an older one comes late', async () => {
  let late: (reply: unknown) => void = () => {}
  // Just the first load is held back; the second gets the default reply with 13 likes. The 12 that
  // arrives afterwards must not replace it.
  productEvaluateListData.mockReturnValueOnce(new Promise((resolve) => (late = resolve)))
  const { evaluations } = useEvaluations(1)
  const first = evaluations.load()
  await evaluations.load()
  late(listOf(12))
  await first
  expect(evaluations.data?.data[0]?.like_num).toBe(13)
})

it.each([
  ['is refused', () => Promise.resolve({ data: { code: 1 } })],
  ['gets no answer', () => Promise.reject(new Error('No answer'))],
])('takes a list that %s for unknown, not for empty', async (_, answer) => {
  productEvaluateListData.mockImplementation(answer)
  const { evaluations } = useEvaluations(1)
  await evaluations.load()
  expect(evaluations).toMatchObject({ data: undefined, state: 'failed' })
})
