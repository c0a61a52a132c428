/*
 * Tests the chat from outside, through its endpoints and its socket, on a fresh server for each
 * case. `connect` plays a phone that collects the frames it is told, while the helpers below it
 * call the endpoints as a given user, the first one by default. Answers come with a delay, so
 * tests that expect one move the clock by `app.pass` first. The cases lean on seeded records, such
 * as chat 1 of user 1.
 */
import { expect, it } from 'vitest'
import { testServer, type TestServer } from '../../testing'
import { catchUp } from '../../world'
import { answerChat } from '.'
import { complaints } from './complaints'

interface Frame {
  type: { key: string }
  content?: unknown
  msgId?: string
  sendType?: { value: number }
}

/** A phone with its socket open. */
function connect({ world }: TestServer, userId: number, address: string) {
  const heard: Frame[] = []
  // `line` is undefined when the chat is refused, and `send` then does nothing.
  const line = answerChat(world, { userId, query: new URLSearchParams(address), tell: (frame) => void heard.push(frame as Frame) })
  // `keys` empties `heard`, so each call tells only what came since the last one. Reading `heard`
  // directly leaves the frames in place.
  return { heard, line, send: (frame: object) => line?.hear(JSON.stringify(frame)), keys: () => heard.splice(0).map(({ type }) => type.key) }
}

const open = async (app: TestServer, data: Record<string, unknown>, as = 1) => (await app.post('/csmsg/create', data, as)).data.id
/**
 * A refused request has no `data`, which makes the history undefined instead of throwing.
 */
const history = async (app: TestServer, id: number, as = 1) => (await app.get('/csmsg/msglist', { msg_id: id, page: 1, limit: 10 }, as)).data?.data
const unread = async (app: TestServer) => (await app.get('/config', {}, 1)).data.msg_count

it('opens one chat for each partner, and shows it to its user alone', async () => {
  const app = testServer()
  const [user, other] = [1, 2]
  const clinic = await open(app, { type: 1, company_id: 20 })
  expect(await open(app, { type: 1, company_id: 20 })).toBe(clinic)
  expect(await open(app, { type: 1, company_id: 20 }, other)).not.toBe(clinic)
  expect(await open(app, { type: 0 })).not.toBe(clinic)

  const [latest] = (await app.get('/csmsg/list', {}, user)).data.data
  // The one unread message is the greeting that a new chat starts with.
  expect(latest).toMatchObject({ id: clinic, user_no_read_count: 1 })
  expect((await app.get('/csmsg/detail', { id: clinic }, user)).data).toMatchObject({ type: { key: 'COMPANY' }, company_id: 20 })
  expect((await app.get('/csmsg/detail', { id: clinic }, other)).code).toBe(1)
  expect(await history(app, clinic, other)).toBeUndefined()
  expect(connect(app, other, `chat_id=${clinic}`).line).toBeUndefined()
})

// An unknown clinic, a type without the id it needs, an unknown type, and no type at all.
it.each([{ type: 1, company_id: 999 }, { type: 2 }, { type: 7 }, {}])('opens no chat with nobody: %o', async (data) => {
  expect((await testServer().post('/csmsg/create', data, 1)).code).toBe(1)
})

it('takes a message, reads it and answers what was asked, once for all that was written meanwhile', async () => {
  const app = testServer()
  const phone = connect(app, 1, 'chat_id=1')
  const centre = connect(app, 1, 'type=99')
  const stranger = connect(app, 2, 'type=99')
  phone.send({ type: 1, msg: '请问 ', msg_id: 1001, source_type: 2 })
  phone.send({ type: 1, msg: '皮秒祛斑多少钱', msg_id: 1002, source_type: 2 })
  expect(phone.heard.map(({ type, msgId }) => [type.key, msgId])).toEqual([
    ['LOGIN', undefined],
    ['RECEIPT', '1001'],
    ['RECEIPT', '1002'],
  ])

  app.pass(10_000)
  catchUp(app.world)
  // The login and receipts show up again because the check above didn't empty `heard`. Then come
  // one `READED` for each of the two messages and one `USER` for each part of the single answer,
  // the price and the card.
  expect(phone.keys()).toEqual(['LOGIN', 'RECEIPT', 'RECEIPT', 'READED', 'READED', 'USER', 'USER'])
  // Four entries, as many as the two messages and the two parts of the answer together.
  expect(centre.keys()).toEqual(['LOGIN', 'CHAT', 'CHAT', 'CHAT', 'CHAT'])
  expect(stranger.keys()).toEqual(['LOGIN'])

  // The history runs newest first. The answer already counts as read, since the phone had the chat
  // open when it came.
  const [card, answer, asked] = (await history(app, 1))!
  expect(asked).toMatchObject({ msg_info: '皮秒祛斑多少钱', msg_id: '1002', is_read: { value: 1 } })
  expect(answer).toMatchObject({ msg_info: expect.stringContaining('¥1980'), reply_type: { value: 2 }, is_read: { value: 1 } })
  expect(card).toMatchObject({ msg_info: { isAudit: 1, goods: { id: 2, company: '厦门澜屿白医疗美容门诊部' } } })
})

it('refuses what it cannot take', () => {
  const phone = connect(testServer(), 1, 'chat_id=1')
  for (const frame of [
    { type: 1, msg: '  ' },
    { type: 3, msg: 'https://example.com/a.jpg' },
    { type: 2, msg: '1' },
  ])
    phone.send({ ...frame, msg_id: 5 })
  // Broken JSON must not throw. Four bad frames go in, but only three refusals follow the login,
  // which has no `sendType`.
  phone.line?.hear('{"type":')
  expect(phone.heard.map(({ sendType }) => sendType?.value)).toEqual([undefined, 9, 9, 9])
})

it('counts what came while nobody was looking, until it is read or deleted', async () => {
  const app = testServer()
  await app.post('/csmsg/setread', {}, 1)
  expect(await unread(app)).toBe(0)

  const phone = connect(app, 1, 'chat_id=1')
  phone.send({ type: 1, msg: '在吗', msg_id: 1 })
  // After this frame the phone hears nothing more, so the answer stays unread although the socket
  // was never closed.
  phone.send({ type: 99 })
  app.pass(10_000)
  expect(await unread(app)).toBe(1)
  expect(phone.keys()).toEqual(['LOGIN', 'RECEIPT'])

  // `msg_id` names a chat here. Reading chat 2 leaves the count of chat 1 alone, and so does a
  // deletion by another user.
  await app.post('/csmsg/setread', { msg_id: 2 }, 1)
  expect(await unread(app)).toBe(1)
  await app.post('/csmsg/delete', { id: 1, index: 0 }, 2)
  expect(await unread(app)).toBe(1)
  await app.post('/csmsg/delete', { id: 1, index: 0 }, 1)
  expect(await unread(app)).toBe(0)
})

it('keeps reports of the user’s own chats, each once', async () => {
  const { post, world } = testServer()
  const complaint = { id: 1, reason: '其他', content: '', images: [] }
  await post('/feedback/store', complaint, 1)
  expect([await post('/csmsg/report', { id: 1, type: 0 }, 1), await post('/feedback/store', complaint, 1)]).toMatchObject([{ code: 0 }, { code: 0 }])
  expect([await post('/csmsg/report', { id: 1, type: 0 }, 2), await post('/feedback/store', complaint, 2)]).toMatchObject([{ code: 1 }, { code: 1 }])
  // Three calls were accepted but two records remain: the repeated complaint adds nothing, while
  // the report by the other route counts separately.
  expect(complaints(world)).toHaveLength(2)
})
