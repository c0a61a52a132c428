import type { CallName, Gives, Method, CallOf, PathOf, Sends } from '@/api/contract'
import type { World } from '../world'
import type { Params } from './params'
import type { Refusal } from './reply'

export interface Call<Field extends string = never> {
  world: World
  params: Params<Field>
  /** The id of the account whose valid token the call carries; 0 for a guest. */
  userId: number
  /** That token, or empty. */
  token: string
  /** Where the app reached the server, as "http://localhost:5173". */
  origin: string
}

/** The names that a call is sent, those in its path included. */
export type FieldOf<Name extends CallName> = Extract<KeyOf<Sends<Name>>, string> | InPath<Name>
type KeyOf<Sent> = Sent extends unknown ? keyof Sent : never
type InPath<Path extends string> = Path extends `${string}:${infer Rest}` ? (Rest extends `${infer Field}/${infer More}` ? Field | InPath<More> : Rest) : never

export type Answer<Name extends CallName> = Refusal | Gives<Name>

/** Answers a call as the contract says, or refuses it. `With` is what a wrapper such as `forOwner` adds to the call. */
export type Answering<Name extends CallName, With = unknown> = (call: Call<FieldOf<Name>> & With) => Answer<Name> | Promise<Answer<Name>>

export interface Handler<Name extends CallName> {
  (call: Call<FieldOf<Name>>): Answer<Name> | Promise<Answer<Name>>
}

export interface Endpoint<Verb extends Method = Method, Path extends string = string> {
  method: Verb
  /** Under the API base; a part that begins with a colon is a parameter, as in "/bargain/orders/:id". */
  path: Path
  handler: (call: Call<string>) => object | Promise<object>
  /** The path stands directly under the host instead. */
  atRoot?: boolean
}

const endpoint =
  <Verb extends Method>(method: Verb) =>
  <Path extends PathOf<Verb>>(path: Path, handler: Handler<CallOf<Verb, Path>>): Endpoint<Verb, Path> => ({ method, path, handler })

export const get = endpoint('GET')
export const post = endpoint('POST')
export const del = endpoint('DELETE')

/** One that the contract does not know, as those of the outside services are. */
export const outside = <Path extends string>(method: Method, path: Path, handler: Endpoint['handler']): Endpoint<Method, Path> => ({ method, path, handler })

export const atRoot = <Known extends Endpoint>(endpoint: Known): Known => ({ ...endpoint, atRoot: true })

/** Answers a guest the way the app understands: the session is not valid. */
export const signedIn =
  <Name extends CallName>(handler: Handler<Name>): Handler<Name> =>
  (call) =>
    call.userId ? handler(call) : { code: 401, message: '请先登录', data: null }
