import type { CallName, Gives, Method, NameOf, PathOf, Sends } from '@/api/contract'
import type { Reply } from '@/api/contract/reply'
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

type Fields = Record<string, unknown>

/** What a call of the contract gives: tests fail where something of it is missing. */
type Given<Name extends CallName> = Required<Pick<Reply, 'code' | 'status_code' | 'message'>> & Gives<Name> & { data: DataOf<Gives<Name>> }
type DataOf<Body> = Body extends { data?: infer Data } ? NonNullable<Data> : unknown

type Ask<Verb extends Method> = {
  <Path extends PathOf<Verb>>(path: Path, data?: Partial<Sends<NameOf<Verb, Path>>>, as?: number): Promise<Given<NameOf<Verb, Path>>>
  /** For calls that the contract does not know yet. */
  <Data = unknown>(path: string, data?: Fields, as?: number): Promise<TestReply<Data>>
}

export interface TestServer {
  world: World
  /** Calls as the app does, for the user `as`, or as a guest. A handler that throws fails the test. */
  get: Ask<'GET'>
  post: Ask<'POST'>
  /** Any request, with the server's plain response. Paths start at the host: "/api/user". */
  fetch: (path: string, init?: RequestInit) => Promise<Response>
  /** A valid token of this user. */
  signIn: (userId: number) => string
  /** Moves the clock on. */
  pass: (milliseconds: number) => void
}

/** A server with a fresh world of its own, without a network. Its clock stands still until a test moves it. */
export function testServer(endpoints?: Endpoint[]): TestServer {
  let time = Date.parse('2026-05-20T10:00:00+08:00')
  const world = createWorld(() => time)
  const app = createApp(world, {
    endpoints,
    onFault: (_call, fault) => {
      throw fault
    },
  })
  const signIn = (userId: number) => issueToken(world, userId)

  const send = async (path: string, init: RequestInit, as?: number) => {
    const headers = new Headers(init.headers)
    if (as) headers.set('Authorization', `Bearer ${signIn(as)}`)
    const response = await app.request(path, { ...init, headers })
    return response.json()
  }

  return {
    world,
    signIn,
    get: (path: string, data: object = {}, as?: number) => send(`/api${path}?${queryOf(data)}`, {}, as),
    post: (path: string, data: object = {}, as?: number) =>
      send(`/api${path}`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(data) }, as),
    fetch: async (path, init) => app.request(path, init),
    pass: (milliseconds) => {
      time += milliseconds
    },
  }
}

const queryOf = (data: object) =>
  new URLSearchParams(
    Object.entries(data).flatMap(([name, value]) => (Array.isArray(value) ? value.map((item) => [`${name}[]`, String(item)]) : [[name, String(value)]])),
  )
