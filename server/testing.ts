import { expect } from 'vitest'
import type { CallName, Gives, Method, CallOf, PathOf } from '@/api/contract'
import type { Reply } from '@/api/types/reply'
import type { Id } from '@/api/types/common'
import { createApp } from './app'
import type { Endpoint, FieldOf } from './frame/endpoints'
import { issueToken } from './frame/sessions'
import { shortMessages } from './records/short-messages'
import { createWorld, type World } from './world'

/** What a call of the contract gives: tests fail where something of it is missing. */
type Given<Name extends CallName> = Required<Pick<Reply, 'code' | 'message'>> & Omit<Gives<Name>, 'data'> & { data: DataOf<Gives<Name>> }
type DataOf<Body> = Body extends { data?: infer Data } ? Told<NonNullable<Data>> : unknown
/** As this server tells it: ids are numbers, and what a reply may leave out is there where a test asks for it. */
type Told<Data> = unknown extends Data
  ? Data
  : [Id] extends [Data]
    ? number
    : Data extends readonly (infer Row)[]
      ? Told<Row>[]
      : Data extends object
        ? { [Field in keyof Data]-?: Told<NonNullable<Data[Field]>> }
        : Data

/** By the names that the contract knows; what stands under them may be wrong on purpose. */
type Sent<Name extends CallName> = { [Field in FieldOf<Name> | 'city_id' | 'appVersion']?: unknown }

type Ask<Verb extends Method> = {
  <Path extends PathOf<Verb>>(path: Path, data?: Sent<CallOf<Verb, Path>>, as?: number): Promise<Given<CallOf<Verb, Path>>>
}

export interface TestServer {
  world: World
  /** Calls as the app does, for the user `as`, or as a guest. A handler that throws fails the test. */
  get: Ask<'GET'>
  post: Ask<'POST'>
  /** Any request, with the server's plain response. Paths start at the host: "/api/user". */
  fetch: (path: string, init?: RequestInit) => Promise<Response>
  /** Asks one of the outside services: "pay", "reviews" … */
  simulated: <Data = unknown>(service: string, data?: object) => Promise<{ code: number; data: Data }>
  /** The digits of the newest SMS, or of the newest to this number. */
  smsCode: (mobile?: string) => string
  /** Has an SMS code sent as the app's forms do, and reads it. */
  codeFor: (mobile: string, as?: number) => Promise<string>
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
    const { status_code = 0, ...body } = await response.json()
    // A look-up that finds nothing says why where other answers have a number
    return typeof status_code === 'object' ? { code: 1, status_code, ...body } : { code: status_code, ...body }
  }

  const post = (path: string, data: object, as?: number) =>
    send(path, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(data) }, as)
  const smsCode = (mobile?: string) => /\d{5}/.exec(shortMessages(world).find((message) => !mobile || message.mobile === mobile)?.text ?? '')?.[0] ?? 'none'

  return {
    world,
    signIn,
    smsCode,
    simulated: (service, data = {}) => post(`/simulated/${service}`, data),
    async codeFor(mobile, as) {
      expect(await post('/laravel-sms/verify-code', { mobile }, as)).toMatchObject({ success: true })
      return smsCode(mobile)
    },
    get: (path: string, data: object = {}, as?: number) => send(`/api${path}?${queryOf(data)}`, {}, as),
    post: (path: string, data: object = {}, as?: number) => post(`/api${path}`, data, as),
    fetch: async (path, init) => app.request(path, init),
    pass: (milliseconds) => {
      time += milliseconds
    },
  }
}

/** What a row tells beyond the contract, for checks of the server's own rules. */
export const told = (row: object, field: string): unknown => Object.entries(row).find(([name]) => name === field)?.[1]

const queryOf = (data: object) =>
  new URLSearchParams(
    Object.entries(data).flatMap(([name, value]) => (Array.isArray(value) ? value.map((item) => [`${name}[]`, String(item)]) : [[name, String(value)]])),
  )
