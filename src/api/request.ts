import { send, type HttpReply, type Method } from '@/phone/http'
import { getStorageSync, setStorage } from '@/phone/storage'
import { deviceId } from '@/phone/device'
import { apiBase } from './environment'

export type { HttpReply }

/** The body of almost every reply. Which of the two markers counts depends on the endpoint; 0 is success. */
export interface Reply<Data = unknown> {
  code?: number
  status_code?: number
  message?: string
  data?: Data | null
}

/** Paging fields, wherever they stand. */
export interface Paging {
  current_page: number
  last_page: number
  per_page?: number
  total?: number
}

/** Rows in `data.data`, the paging fields beside them. */
export type PagedInside<Row> = Reply<Paging & { data?: Row[] }>
/** Rows in `data`, the paging fields in `meta`. */
export type PagedWithMeta<Row> = Reply<Row[]> & { meta: Paging }
/** Rows in `data`, the paging fields at the top of the body. */
export type PagedOnTop<Row> = Reply<Row[]> & Paging

export type CallData = Record<string, unknown>

export interface CallOptions {
  url: string
  method?: Method
  data?: CallData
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
 * Sends one call. The common parameters are written into the caller's own record: a list that reuses
 * its query record keeps the city of its first page. Rejects with the reply unless its HTTP status is 200.
 */
export async function request<Body = Reply>(options: CallOptions): Promise<HttpReply<Body>> {
  const data = options.data ?? {}
  addCommonParameters(data)

  const token = storedToken()
  const header = token ? { ...options.header, Authorization: `Bearer ${token}` } : (options.header ?? config.header)

  const reply = await send<Body>({
    url: (options.baseUrl ?? config.baseUrl) + options.url,
    method: options.method ?? 'GET',
    header,
    data,
    timeout: options.timeout ?? config.timeout,
  })

  if (reply.statusCode === undefined) options.fail?.(reply)
  // A late refusal of an earlier session says nothing about the present one
  if (saysSessionLost(reply.data) && token === storedToken()) sessionLost()
  if (reply.statusCode !== 200) throw reply
  return reply
}

function storedToken(): string {
  const token = getStorageSync<{ access_token: string }>('_token')
  return token ? token.access_token : ''
}

function addCommonParameters(data: CallData) {
  data.channel = channel
  data.appVersion = appVersion

  const uniqueValue = getStorageSync<string>('uniqueValue')
  if (uniqueValue) data.uniqueValue = uniqueValue
  else
    deviceId()
      .then((id) => setStorage('uniqueValue', id))
      .catch(() => {})

  if (data.city_id === undefined) {
    const location = getStorageSync<{ code: number | string }>('currentLocation')
    data.city_id = location && Number(location.code) !== 0 ? location.code : defaultCity
  }
}

function saysSessionLost(body: unknown): boolean {
  return typeof body === 'object' && body !== null && 'status_code' in body && body.status_code === 401
}

type Sends = CallData | undefined

/** One line per endpoint: `export const orderInfo = get<Reply<Order>>('/order_info')`. Those that nobody uses fall out of the build. */
/* @__NO_SIDE_EFFECTS__ */
export const get =
  <Body = Reply>(url: string) =>
  (data?: Sends) =>
    request<Body>({ url, method: 'GET', data })

/* @__NO_SIDE_EFFECTS__ */
export const post =
  <Body = Reply>(url: string) =>
  (data?: Sends) =>
    request<Body>({ url, method: 'POST', data })

/* @__NO_SIDE_EFFECTS__ */
export const del =
  <Body = Reply>(url: string) =>
  (data?: Sends) =>
    request<Body>({ url, method: 'DELETE', data })
