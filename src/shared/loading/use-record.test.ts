import { expect, it, vi } from 'vitest'
import { noAnswer } from '../changes/answer'
import { useRecord } from './use-record'

const reply = (body: object) => ({ data: { data: undefined, ...body } }) as never
const settled = () => new Promise((resolve) => setTimeout(resolve))

it.each([
  ['the server refuses', () => Promise.resolve(reply({ code: 1, message: '订单不存在', data: null })), '订单不存在'],
  ['a refusal brings a record all the same', () => Promise.resolve(reply({ code: 401, message: '请先登录', data: {} })), '请先登录'],
  ['no answer comes', () => Promise.reject(new Error('timeout')), noAnswer],
])('says why there is nothing when %s, until another try brings it', async (_case, fail, failure) => {
  const ask = vi
    .fn()
    .mockImplementationOnce(fail)
    .mockResolvedValue(reply({ code: 0, data: { id: 3 } }))
  const record = useRecord(ask)
  await settled()
  expect(record).toMatchObject({ data: undefined, state: 'failed', failure })
  await record.load()
  expect(record).toMatchObject({ data: { id: 3 }, state: 'ready', failure: '' })
})

it('tells from a failure that there is nothing, also when it was deleted since', async () => {
  const ask = vi
    .fn()
    .mockResolvedValueOnce(reply({ code: 0, data: { id: 3 } }))
    .mockResolvedValue(reply({ code: 0, message: '操作成功', data: null }))
  const record = useRecord(ask)
  await settled()
  await record.load()
  expect(record).toMatchObject({ data: undefined, state: 'missing', failure: '没有找到相关内容' })
})

it('has a blank one where there is none yet, unless that is not known', async () => {
  const ask = vi
    .fn()
    .mockRejectedValueOnce(new Error('timeout'))
    .mockResolvedValue(reply({ code: 0 }))
  const record = useRecord<{ name: string }>(ask, { ifNone: { name: '' } })
  await settled()
  expect(record).toMatchObject({ data: undefined, state: 'failed' })
  await record.load()
  expect(record).toMatchObject({ data: { name: '' }, state: 'ready' })
})

it('keeps what it shows when it can’t be had again, and takes no late reply', async () => {
  const answers: ((body: object) => void)[] = []
  const record = useRecord<{ id: number }>(() => new Promise((resolve) => answers.push((body) => resolve(reply(body)))))
  void record.load()
  answers[1]!({ code: 0, data: { id: 2 } })
  answers[0]!({ code: 0, data: { id: 1 } })
  await settled()
  expect(record.data).toEqual({ id: 2 })
  void record.load()
  answers[2]!({ code: 1, message: '稍后再试' })
  await settled()
  expect(record).toMatchObject({ data: { id: 2 }, state: 'failed' })
})
