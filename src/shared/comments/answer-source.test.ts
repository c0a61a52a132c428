import { expect, it, vi } from 'vitest'
import { addAnswerCommentData, answerCommentListData, replyCommentData } from '@/api/article'
import { answerSource } from './answer-source'

vi.mock('@/api/article', () => ({ addAnswerCommentData: vi.fn(), answerCommentListData: vi.fn(), replyCommentData: vi.fn() }))

const row = { user_id: 9, user: { name: '小曼' }, content: '谢谢', created_at: '' }
const page = (comment: object) =>
  ({ statusCode: 200, header: {}, errMsg: '', data: { code: 0, data: { current_page: 1, last_page: 1, data: [{ ...row, ...comment }] } } }) as never

it('sends a reply with the head of its thread, whatever it answers', async () => {
  vi.mocked(answerCommentListData).mockResolvedValue(page({ id: 40, reply_id: 0, comment_id: 0 }))
  vi.mocked(replyCommentData).mockResolvedValue(page({ id: 41, reply_id: 40, comment_id: 40, reply_type: 2, replied_user: { name: '阿禾' } }))
  const source = answerSource(5)
  const [comment] = (await source.list(1, 0)).data.data!.data!
  const [reply] = (await source.replies(comment!, 1, 0)).data.data!.data!
  expect(reply?.answers).toBe('回复 阿禾')
  for (const answered of [undefined, comment, reply]) void source.send('好', answered)
  expect(vi.mocked(addAnswerCommentData).mock.calls.map(([{ comment_id, reply_id, reply_user_id }]) => [comment_id, reply_id, reply_user_id])).toEqual([
    ['', '', ''],
    [40, 40, 9],
    [40, 41, 9],
  ])
})
