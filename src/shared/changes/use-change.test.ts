import { beforeEach, expect, it, vi } from 'vitest'
import type { HttpReply, Reply } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { noAnswer } from './answer'
import { useChange } from './use-change'

vi.mock('@/runtime/feedback', async (original) => ({ ...(await original<object>()), msg: vi.fn() }))
beforeEach(() => vi.mocked(msg).mockClear())

const reply = <Body>(data: Body): HttpReply<Body> => ({ statusCode: 200, data, header: {}, errMsg: '' })
const lost = () => Promise.reject({ data: undefined, header: {}, errMsg: 'request:fail' })

/** What happens to one request: it never arrives, or it does and its answer gets lost, or all goes well. */
type Fate = 'never arrives' | 'answer lost' | 'answered'

/** A server with a list of notes, a switch, and a profile; the fates are those of its next requests, the last one stays. */
function serverWith(fates: Fate[]) {
  const server = {
    notes: [{ id: 1, text: '复诊' }],
    isOn: false,
    name: '林禾',
    sent: 0,
    isDown: false,
    /** With the first request, until further notice. */
    breaksDown: false,
    async take(work: () => Reply): Promise<HttpReply<Reply>> {
      server.sent++
      server.isDown = server.breaksDown
      const fate = (fates.length > 1 ? fates.shift() : fates[0]) ?? 'answered'
      const body = fate === 'never arrives' ? undefined : work()
      return fate === 'answered' ? reply(body!) : lost()
    },
    ask: async <Body>(body: () => Body) => (server.isDown ? lost() : reply(body())),
  }
  return server
}
type Server = ReturnType<typeof serverWith>

const told = vi.fn()
const rules = {
  overwrites: (server: Server) =>
    useChange({
      rule: 'overwrites',
      send: () => server.take(() => ((server.name = '阿禾'), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }),
  adds: (server: Server) =>
    useChange({
      rule: 'adds',
      list: () => server.ask(() => ({ data: [...server.notes] })),
      isIt: ({ text }) => text === '复诊',
      send: () => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text: '复诊' }), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }),
  toggles: (server: Server) =>
    useChange({
      rule: 'toggles',
      isDone: async () => (await server.ask(() => server.isOn)).data,
      send: () => server.take(() => ((server.isOn = !server.isOn), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }),
}

it.each<[keyof typeof rules, Fate[], unknown[], number]>([
  ['overwrites', ['answered'], ['done'], 1],
  ['overwrites', ['answer lost', 'answered'], ['done'], 2],
  ['overwrites', ['never arrives'], [noAnswer], 2],
  ['adds', ['answered'], ['done'], 1],
  ['adds', ['answer lost'], ['done'], 1],
  // An equal row that was there before the tap is not the new one
  ['adds', ['never arrives'], [noAnswer], 1],
  ['toggles', ['answered'], ['done'], 1],
  ['toggles', ['answer lost'], ['done'], 1],
  ['toggles', ['never arrives'], [noAnswer], 1],
])('what %s and %j is told as it is', async (rule, fates, words, requests) => {
  told.mockClear()
  const server = serverWith(fates)
  await rules[rule](server).run()
  expect([told.mock.calls.flat(), server.sent]).toEqual([words, requests])
})

it.each(['adds', 'toggles'] as const)('what %s is not made twice when the first one arrives late', async (rule) => {
  told.mockClear()
  const server = serverWith(['never arrives'])
  const { run } = rules[rule](server)
  await run()
  server.notes.unshift({ id: 2, text: '复诊' })
  server.isOn = true
  await run()
  expect([told.mock.calls.flat(), server.sent]).toEqual([[noAnswer, 'done'], 1])
})

it.each(['adds', 'toggles'] as const)('what %s waits until the server can be asked about the lost one', async (rule) => {
  told.mockClear()
  const server = serverWith(['answer lost'])
  server.breaksDown = true
  const { run } = rules[rule](server)
  await run()
  await run()
  server.isDown = false
  await run()
  expect([told.mock.calls.flat(), server.sent]).toEqual([[noAnswer, noAnswer, 'done'], 1])
})

it('adds what was changed since a lost answer, whatever became of the former one', async () => {
  told.mockClear()
  const server = serverWith(['answer lost', 'never arrives', 'answered'])
  server.breaksDown = true
  const { run } = useChange({
    rule: 'adds',
    list: () => server.ask(() => ({ data: [...server.notes] })),
    isIt: ({ text }) => text.startsWith('复诊'),
    send: (text: string) => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text }), { code: 0 })),
    done: () => told('done'),
    failed: ({ words }) => told(words),
  })
  await run('复诊 周一')
  server.breaksDown = server.isDown = false
  await run('复诊 周二')
  await run('复诊 周二')
  expect([told.mock.calls.flat(), server.notes[0]?.text]).toEqual([[noAnswer, noAnswer, 'done'], '复诊 周二'])
})

it('takes no refusal of the second for one of the first, which had arrived', async () => {
  let isClaimed = false
  const answers = [lost, async () => ((isClaimed = true), reply({ code: 1, message: '已经领取过了' }))]
  const done = vi.fn()
  const { run } = useChange({ rule: 'toggles', isDone: async () => isClaimed, send: () => answers.shift()!(), done })
  await run()
  await run()
  expect([done.mock.calls.length, vi.mocked(msg).mock.calls]).toEqual([1, [[noAnswer]]])
})

it.each([
  ['the reply', async () => reply({ status_code: 1, message: '旧密码不正确' }), '旧密码不正确'],
  ['the status', () => Promise.reject({ ...reply({ message: '没有权限' }), statusCode: 403 }), '没有权限'],
  ['nothing but a status', () => Promise.reject({ ...reply('<html>'), statusCode: 404 }), '操作失败，请重试'],
])('tells a refusal by %s in words, and sends nothing again', async (_, answer, words) => {
  const send = vi.fn(answer as () => Promise<HttpReply<Reply>>)
  await useChange({ rule: 'overwrites', send }).run()
  expect([vi.mocked(msg).mock.lastCall, send.mock.calls.length]).toEqual([[words], 1])
})

it('counts no second tap until what follows has ended', async () => {
  const send = vi.fn(async (name: string) => reply({ code: 0, message: name }))
  let close = () => {}
  const closed = new Promise<void>((resolve) => (close = resolve))
  const { busy, run } = useChange({ rule: 'overwrites', send, done: () => closed })
  const first = run('a')
  await run('b')
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  expect(busy.value).toBe(true)
  await run('c')
  close()
  await first
  expect([send.mock.calls, busy.value]).toEqual([[['a']], false])
})
