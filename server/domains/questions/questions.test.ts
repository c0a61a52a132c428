import { expect, it } from 'vitest'
import { testServer } from '../../testing'

interface Answer {
  answer_id: number
  content: string
  like_count: number
}
interface Question {
  id: number
  answer: Answer
  other_commenter: { count: number }
}

const member = 20

it('shows an answer once it was approved, and features the one that people like best', async () => {
  const app = testServer()
  const question = async () => (await app.post<{ data: Question[] }>('/v1/questions/list', { per_page: 100 })).data.data.find(({ id }) => id === 1)
  const answers = async (order: string) => (await app.get<{ data: Answer[]; total: number }>(`/v1/questions/1/answers/${order}`)).data
  const before = await answers('hot')
  expect((await question())?.answer.answer_id).toBe(before.data[0]?.answer_id)

  const send = (content: string) => app.post<{ validate: string } | null>('/v1/questions/answer', { question_id: 1, content }, member)
  expect((await send(' ')).data?.validate).toBe('请输入回答内容')
  await send('先别急')
  await send('先别急')
  expect((await answers('latest')).total).toBe(before.total)
  app.pass(60_000)
  const latest = await answers('latest')
  expect([latest.total, latest.data[0]?.content]).toEqual([before.total + 1, '先别急'])
  expect((await question())?.other_commenter.count).toBe(before.total)
})
