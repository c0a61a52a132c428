/*
 * Checks the suggestions of whom to follow and the sign-up form of a landing page. Every test acts
 * on a new server, as follows and sign-ups change what later requests return.
 */
import { beforeEach, expect, it } from 'vitest'
import { testServer, type TestServer } from '../../testing'

interface Account {
  id: number
  type: number
}

const member = 1
let app: TestServer
beforeEach(() => {
  app = testServer()
})

it('suggests whom a member does not follow, each of them once', async () => {
  // The reply may be one account or a list; `flat` makes a list of either.
  const ask = async (maximum: number) => [(await app.post('/article/focuPush', { maximum }, member)).data].flat()
  // The kind is part of the key, since accounts of different kinds can share a number.
  const keyOf = ({ type, id }: Account) => `${type} ${id}`
  const first = await ask(1)
  const [followed] = first
  await app.get('/user/follow', { ...followed }, member)
  const others = [...(await ask(0)), ...(await ask(0))]
  // The two further requests bring one account each, and none may repeat an earlier one.
  expect(new Set([...first, ...others].map(keyOf)).size).toBe(first.length + 2)
  expect((await ask(1)).map(keyOf)).not.toContain(keyOf(followed!))
})

it.each([1, 2, 3, 5, 6])('takes an account of kind %i off the list once it is followed', async (type) => {
  const list = async () => (await app.post('/article/getUnFollowList', { type, limit: 100 }, member)).data.data
  const [account, ...others] = await list()
  expect((await app.get('/user/follow', { type, id: account!.id }, member)).data).toBe(1)
  // The rest must stay as it was, order included.
  expect(await list()).toEqual(others)
})

it('takes one sign-up for each number, and shows it without its middle', async () => {
  const signUp = async (change: object = {}) =>
    (await app.post('/articlepublicize/up', { id: 1, name: '小满', mobile: '13800138001', content: [{}, {}], ...change })).data
  const form = async () => (await app.get('/articlepublicize/info', { id: 1 })).data
  const before = await form()
  // Form 1 has two questions, so one answer is refused. That try and the repeated number must not
  // count, which is why the total grows by one.
  expect((await signUp({ content: [{}] })).code).toBe(1)
  expect((await signUp()).code).toBe(0)
  expect(await signUp()).toEqual({ code: 1, msg: '该手机号已报名，请留意我们的来电' })
  const after = await form()
  expect(after.nums).toBe(before.nums + 1)
  expect(after.users[0]?.mobile).toBe('138****8001')
})
