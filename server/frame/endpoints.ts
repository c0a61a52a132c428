import type { World } from '../world'
import type { Params } from './params'
import type { Body } from './reply'

export interface Call {
  world: World
  params: Params
  /** The id of the account whose valid token the call carries; 0 for a guest. */
  userId: number
  /** That token, or empty. */
  token: string
  /** Where the app reached the server, as "http://localhost:5173". */
  origin: string
}

/** A call that `signedIn` let through: `userId` is never 0. */
export type Handler = (call: Call) => Body | Promise<Body>

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export interface Endpoint {
  method: Method
  /** Under the API base; a part that begins with a colon is a parameter, as in "/bargain/orders/:id". */
  path: string
  handler: Handler
  /** The path stands directly under the host instead. */
  atRoot?: boolean
}

const endpoint =
  (method: Method) =>
  (path: string, handler: Handler): Endpoint => ({ method, path, handler })

export const get = endpoint('GET')
export const post = endpoint('POST')
export const del = endpoint('DELETE')

export const atRoot = (endpoint: Endpoint): Endpoint => ({ ...endpoint, atRoot: true })

/** Answers a guest the way the app understands: the session is not valid. */
export const signedIn =
  (handler: Handler): Handler =>
  (call) =>
    call.userId ? handler(call) : { code: 401, status_code: 401, message: '请先登录', data: null }
