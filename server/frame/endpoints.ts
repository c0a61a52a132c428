import type { CallName, Gives, Sends } from '@/api/contract'
import type { World } from '../world'
import type { Params } from './params'
import type { Refusal } from './reply'

/** The calls whose handlers fit the contract already. */
type Checked = Extract<CallName, `${string} /receiver${string}`>

export interface Call<Name extends string = string> {
  world: World
  params: Params<FieldOf<Name>>
  /** The id of the account whose valid token the call carries; 0 for a guest. */
  userId: number
  /** That token, or empty. */
  token: string
  /** Where the app reached the server, as "http://localhost:5173". */
  origin: string
}

/** The names that a call is sent, those in its path included. */
export type FieldOf<Name extends string> = Name extends Checked ? Extract<AnyKey<Sends<Name>>, string> | InPath<Name> : string
type AnyKey<Sent> = Sent extends unknown ? keyof Sent : never
type InPath<Path extends string> = Path extends `${string}:${infer Rest}` ? (Rest extends `${infer Field}/${infer More}` ? Field | InPath<More> : Rest) : never

type Answer<Name extends string> = Refusal | (Name extends Checked ? Gives<Name> : object)

/** Answers a call as the contract says, or refuses it. */
export interface Handler<Name extends string = string> {
  (call: Call<Name>): Answer<Name> | Promise<Answer<Name>>
}

type Method = 'GET' | 'POST' | 'DELETE'

export interface Endpoint<Verb extends Method = Method, Path extends string = string> {
  method: Verb
  /** Under the API base; a part that begins with a colon is a parameter, as in "/bargain/orders/:id". */
  path: Path
  handler: Handler
  /** The path stands directly under the host instead. */
  atRoot?: boolean
}

const endpoint =
  <Verb extends Method>(method: Verb) =>
  <Path extends string>(path: Path, handler: Handler<`${Verb} ${Path}`>): Endpoint<Verb, Path> => ({ method, path, handler })

export const get = endpoint('GET')
export const post = endpoint('POST')
export const del = endpoint('DELETE')

export const atRoot = <Known extends Endpoint>(endpoint: Known): Known => ({ ...endpoint, atRoot: true })

/** Answers a guest the way the app understands: the session is not valid. */
export const signedIn =
  <Name extends string>(handler: Handler<Name>): Handler<Name> =>
  (call) =>
    call.userId ? handler(call) : { code: 401, status_code: 401, message: '请先登录', data: null }
