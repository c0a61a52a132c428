import { send, type HttpReply, type Method } from '@/phone/http'
import { getStorageSync, setStorage } from '@/phone/storage'
import { deviceId } from '@/phone/device'
import type { CallName, Gives, CallOf, PathOf, Sends } from './contract'
import type { Reply } from './types/reply'
import type { Id } from './types/common'
import { apiBase } from './environment'
import { path } from './path'
import { readReply } from './read'
import { hearServerTime } from './server-time'

export type { HttpReply }
export type { PagedInside, PagedOnTop, PagedWithMeta, Paging, Reply } from './types/reply'

export type CallData = Record<string, unknown>

export interface CallOptions {
  /** As the contract names it. */
  url: string
  /** What stands for the ":id" in it. */
  values?: Id[]
  method?: Method
  data?: object
  /** Replaces the default header set. */
  header?: Record<string, string>
  baseUrl?: string
  timeout?: number
  /** Called when no answer came back, besides the rejection. */
  fail?: (failure: HttpReply<unknown>) => void
}

export const config = {
  baseUrl: apiBase,
  header: { 'Content-Type': 'application/x-www-form-urlencoded' },
  timeout: 10_000,
  uploadTimeout: 60_000,
  socketTimeout: 60_000,
}

export const appVersion = __APP_VERSION__
const channel = 'xiaomi'
const defaultCity = 350200

let sessionLost: () => void = () => {}

/** What to do when the server says that the session is not valid. The app sets it at start-up. */
export function onSessionLost(handler: () => void) {
  sessionLost = handler
}

/**
 * Sends one call, with what every call carries. Rejects with the reply unless its HTTP status is 200 and it says something:
 * some networks answer in the server's place, with a page of their own.
 */
export async function request<Body = Reply>(options: CallOptions): Promise<HttpReply<Body>> {
  const token = storedToken()
  const header = token ? { ...options.header, Authorization: `Bearer ${token}` } : (options.header ?? config.header)

  const { url, values = [], method = 'GET' } = options

  const reply = await send<Body>({
    url: (options.baseUrl ?? config.baseUrl) + path(url, ...values),
    method,
    header,
    data: withCommonParameters({ ...options.data }),
    timeout: options.timeout ?? config.timeout,
  })

  hearServerTime(reply.header.date)
  reply.data = readReply(url, reply.data) as Body

  if (reply.statusCode === undefined) options.fail?.(reply)
  // A late refusal of an earlier session says nothing about the present one
  if (saysSessionLost(reply.data) && token === storedToken()) sessionLost()
  if (reply.statusCode !== 200 || !reply.data) throw reply
  return reply
}

function storedToken(): string {
  const token = getStorageSync('_token')
  return token ? token.access_token : ''
}

function withCommonParameters(data: CallData): CallData {
  const uniqueValue = getStorageSync('uniqueValue')
  if (!uniqueValue)
    deviceId()
      .then((id) => setStorage('uniqueValue', id))
      .catch(() => {})

  return { ...data, channel, appVersion, ...(uniqueValue && { uniqueValue }), city_id: data.city_id === undefined ? cityInUse() : data.city_id }
}

/** The city whose things people see, unless a call asks for another one. */
export function cityInUse(): number | string {
  const location = getStorageSync('currentLocation')
  return location && Number(location.code) !== 0 ? location.code : defaultCity
}

function saysSessionLost(body: unknown): boolean {
  return typeof body === 'object' && body !== null && 'code' in body && body.code === 401
}

/** A field that the contract lacks, such as a new one in a form's draft, is an error also where the record is not written out. */
type Exactly<Sent, Data> = Data & Partial<Record<Exclude<KeyOf<Data>, KeyOf<Sent>>, NotInTheContract>>
/** Of every member of a union. */
type KeyOf<Data> = Data extends unknown ? keyof Data : never
declare class NotInTheContract {
  private mark: never
}

type Endpoint<Name extends CallName, Sent = Sends<Name>> =
  Partial<Sent> extends Sent
    ? <Data extends Sent>(data?: Exactly<Sent, Data>) => Promise<HttpReply<Gives<Name>>>
    : <Data extends Sent>(data: Exactly<Sent, Data>) => Promise<HttpReply<Gives<Name>>>

type Special = Omit<CallOptions, 'url' | 'method' | 'data'>

/** One line per endpoint: `export const orderInfo = post('/order_info')`. Those that nobody uses fall out of the build. */
export function get<Path extends PathOf<'GET'>>(url: Path, special?: Special): Endpoint<CallOf<'GET', Path>>
/* @__NO_SIDE_EFFECTS__ */
export function get(url: string, special?: Special): unknown {
  return (data?: object) => request({ ...special, url, method: 'GET', data })
}

export function post<Path extends PathOf<'POST'>>(url: Path, special?: Special): Endpoint<CallOf<'POST', Path>>
/* @__NO_SIDE_EFFECTS__ */
export function post(url: string, special?: Special): unknown {
  return (data?: object) => request({ ...special, url, method: 'POST', data })
}

export function del<Path extends PathOf<'DELETE'>>(url: Path, special?: Special): Endpoint<CallOf<'DELETE', Path>>
/* @__NO_SIDE_EFFECTS__ */
export function del(url: string, special?: Special): unknown {
  return (data?: object) => request({ ...special, url, method: 'DELETE', data })
}
