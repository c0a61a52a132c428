/*
 * Sends whole requests through the app and checks what becomes of their fields, their sessions and
 * their failures. `echo` gives back the fields that were read, `mine` the user's id behind
 * `signedIn`; the shared `app` serves both. Tests that need other endpoints, or a real connection,
 * build an app of their own.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { expect, test, vi } from 'vitest'
import { createApp } from '../app'
import { testServer } from '../testing'
import { createWorld } from '../world'
import { get, outside, signedIn } from './endpoints'
import { ok } from './reply'
import { revokeAllOf } from './sessions'

/**
 * `userId` comes after the spread, so a field of that name in the call cannot replace it.
 */
const echo = outside('POST', '/echo/:id', ({ params, userId }) => ok({ ...params.all, userId }))
const mine = get(
  '/third_party_login',
  signedIn(({ userId }) => ok(userId)),
)
const app = testServer([echo, mine])

const send = async (type: string, body: string) =>
  (await app.fetch('/api/echo/7?from=query&page=1', { method: 'POST', headers: { 'Content-Type': type }, body })).json()

test('reads parameters from the path, the query, a form and JSON alike', async () => {
  // The query says page 1 and the form says 2: the body wins, while `from`, which the body of the
  // form lacks, comes from the query.
  const sent = { id: '7', from: 'query', page: '2', type: ['1', '3'], goods: [{ id: '5', tags: ['新', '热'] }, { id: '6' }], place: { city: '厦门' } }
  const form = new URLSearchParams([
    ['page', '2'],
    ['type[]', '1'],
    ['type[]', '3'],
    ['goods[0][id]', '5'],
    ['goods[0][tags][]', '新'],
    ['goods[0][tags][]', '热'],
    ['goods[1][id]', '6'],
    ['place[city]', '厦门'],
  ])
  expect(await send('application/x-www-form-urlencoded', form.toString())).toMatchObject({ data: sent })
  // The path wins over the body, so 99 gives way to 7.
  expect(await send('application/json', JSON.stringify({ ...sent, id: '99' }))).toMatchObject({ data: sent })
  // Text that is no JSON counts as an empty body, which leaves page 1 from the query.
  expect(await send('application/json', 'no json')).toMatchObject({ code: 0, data: { id: '7', page: '1' } })
})

test('takes a body whose length is not told', async () => {
  const { fetch: answer } = createApp(createWorld(), { endpoints: [echo] })
  const server = createServer(getRequestListener(answer, { overrideGlobalObjects: false })).listen(0, '127.0.0.1')
  // Port 0 lets the system choose, so `address()` knows the port only once the server listens.
  await new Promise((listening) => server.once('listening', listening))
  const body = new Blob(['{"from":"stream"}']).stream()
  // A stream has no known length, so none is sent ahead; Node's `fetch` demands `duplex` for such
  // a body.
  const init: RequestInit & { duplex: 'half' } = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body, duplex: 'half' }
  const reply = await fetch(`http://127.0.0.1:${(server.address() as AddressInfo).port}/api/echo/7`, init)
  server.close()
  expect(await reply.json()).toMatchObject({ code: 0, data: { from: 'stream' } })
})

// On ordinary objects these names would lead to `Object.prototype`, and then even a fresh `{}`
// would inherit `admin`.
test('no name in a form reaches the prototype of records', async () => {
  await send('application/x-www-form-urlencoded', '__proto__[admin]=1&constructor[prototype][admin]=1')
  expect({}).not.toHaveProperty('admin')
})

test('answers guests and ended sessions with 401 in the body', async () => {
  expect(await app.get('/third_party_login')).toMatchObject({ code: 401 })
  const headers = { Authorization: `Bearer ${app.signIn(3)}` }
  expect(await (await app.fetch('/api/third_party_login', { headers })).json()).toMatchObject({ code: 0, data: 3 })
  revokeAllOf(app.world, 3)
  const late = await app.fetch('/api/third_party_login', { headers })
  // An ended session is no HTTP error: the refusal stands in the body, where `withMarker` puts a
  // 401 under `status_code` even if the path's other codes stand in `code`.
  expect(late.status).toBe(200)
  expect(await late.json()).toMatchObject({ status_code: 401 })
})

test('refuses politely what no domain answers, and knows no other paths', async () => {
  const known = await testServer([]).fetch('/api/order_list', { method: 'POST' })
  expect(known.status).toBe(200)
  expect(await known.json()).toMatchObject({ code: 1, message: expect.stringMatching(/./) as string })
  expect((await app.fetch('/api/nothing')).status).toBe(404)
})

// The error's own message holds the password, so logging the message or the error itself would
// fail here.
test('a fault answers 500, and its log line quotes nothing that was sent', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const fails = outside('POST', '/fails', ({ params }) => {
    throw new Error(`cannot read ${params.text('password')}`)
  })
  const server = createApp(createWorld(), { endpoints: [fails] })
  const reply = await server.request('/api/fails?password=secret', { method: 'POST', headers: { Authorization: 'Bearer token-1' } })
  expect(reply.status).toBe(500)
  // Read before `mockRestore`, which clears the recorded calls. Joining also turns a logged Error
  // into text with its message.
  const line = log.mock.calls.flat().join(' ')
  log.mockRestore()
  expect(line).toContain('POST /api/fails')
  expect(line).not.toMatch(/secret|token-1/)
})
