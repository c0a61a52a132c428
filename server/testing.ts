import { createApp } from './app'
import type { Endpoint } from './frame/endpoints'
import { issueToken } from './frame/sessions'
import { createWorld, type World } from './world'

/** The fields that most replies have; tests name the type of `data` where they read it. */
export interface TestReply<Data> {
  code: number
  status_code: number
  message: string
  data: Data
  meta?: { current_page: number; last_page: number; per_page: number; total: number }
  [beside: string]: unknown
}

type Sends = Record<string, unknown>

export interface TestServer {
  world: World
  /** Calls as the app does, for the user `as`, or as a guest. A handler that throws fails the test. */
  get: <Data = unknown>(path: string, data?: Sends, as?: number) => Promise<TestReply<Data>>
  post: <Data = unknown>(path: string, data?: Sends, as?: number) => Promise<TestReply<Data>>
  /** Any request, with the server's plain response. Paths start at the host: "/api/user". */
  fetch: (path: string, init?: RequestInit) => Promise<Response>
  /** A valid token of this user. */
  signIn: (userId: number) => string
  /** Moves the clock on. */
  pass: (milliseconds: number) => void
}

/** A server with a fresh world of its own, without a network. Its clock stands still until a test moves it. */
export function testServer(endpoints?: Endpoint[]): TestServer {
  // Ten in the morning wherever the tests run: the server writes its dates in the machine's time zone
  let time = Date.parse('2026-05-20T10:00:00')
  const world = createWorld(() => time)
  const app = createApp(world, {
    endpoints,
    onFault: (_call, fault) => {
      throw fault
    },
  })
  const signIn = (userId: number) => issueToken(world, userId)

  const send = async <Data>(path: string, init: RequestInit, as?: number) => {
    const headers = new Headers(init.headers)
    if (as) headers.set('Authorization', `Bearer ${signIn(as)}`)
    const response = await app.request(path, { ...init, headers })
    return (await response.json()) as TestReply<Data>
  }

  return {
    world,
    signIn,
    get: (path, data = {}, as) => send(`/api${path}?${queryOf(data)}`, {}, as),
    post: (path, data = {}, as) => send(`/api${path}`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(data) }, as),
    fetch: async (path, init) => app.request(path, init),
    pass: (milliseconds) => {
      time += milliseconds
    },
  }
}

const queryOf = (data: Sends) =>
  new URLSearchParams(
    Object.entries(data).flatMap(([name, value]) => (Array.isArray(value) ? value.map((item) => [`${name}[]`, String(item)]) : [[name, String(value)]])),
  )
