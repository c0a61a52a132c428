import { expect, it, vi } from 'vitest'
import { answerDetailData, likeCommentData } from '@/api/article'
import type { Answer } from '@/api/types/content'
import { likeAnswer } from './like-answer'

vi.mock('@/api/article', () => ({ answerDetailData: vi.fn(), likeCommentData: vi.fn() }))

const reply = (data: object) => ({ statusCode: 200, header: {}, errMsg: '', data }) as never
const lost = new Error()

it.each<[string, object | undefined, number, number]>([
  ['accepted', { code: 0, data: null }, 1, 8],
  ['refused', { code: 1, message: '操作太频繁' }, 0, 7],
  ['lost on the way back', undefined, 1, 9],
])('shows the like of an answer, which the server does not repeat: %s', async (_, answer, like, like_count) => {
  if (answer) vi.mocked(likeCommentData).mockResolvedValue(reply(answer))
  else vi.mocked(likeCommentData).mockRejectedValue(lost)
  vi.mocked(answerDetailData).mockResolvedValue(reply({ code: 0, data: { answer_id: 3, user_info: { like: 1 }, like_count: 9 } }))
  const liked: Answer = { answer_id: 3, content: '', like_count: 7, user_info: { like: 0, follow: 1 } }
  await likeAnswer(liked)
  expect(liked).toMatchObject({ like_count, user_info: { like, follow: 1 } })
})
