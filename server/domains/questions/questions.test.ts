/*
 * Follows one answer from sending to approval: it must not count before the review, and must
 * appear in the lists after it.
 */
import { expect, it } from 'vitest'
import { path } from '@/api/path'
import { testServer } from '../../testing'

const member = 20

it('shows an answer once it was approved, and features the one that people like best', async () => {
  const app = testServer()
  // The large page makes sure that question 1 is on it.
  const question = async () => (await app.post('/v1/questions/list', { per_page: 100 })).data.data.find(({ id }) => id === 1)
  const answers = async (order: string) => (await app.get(path('/v1/questions/:id/answers/:order_by', 1, order))).data
  const before = await answers('hot')
  expect((await question())?.answer).toMatchObject({ answer_id: before.data[0]?.answer_id })

  const send = (content: string) => app.post('/v1/questions/answer', { question_id: 1, content }, member)
  // A lone space counts as no content.
  expect((await send(' ')).data?.validate).toBe('请输入回答内容')
  await send('先别急')
  expect((await answers('latest')).total).toBe(before.total)
  app.pass(60_000)
  const latest = await answers('latest')
  expect([latest.total, latest.data[0]?.content]).toEqual([before.total + 1, '先别急'])
  // One answer is featured and left out of this count, so one more answer in total makes it equal
  // the earlier total.
  expect((await question())?.other_commenter).toMatchObject({ count: before.total })
})
