import { connectionDropped } from './simulated/state'

/** The phone's HTTP client. It never throws: a call that got no answer gives a reply without `statusCode`. */

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export interface HttpCall {
  url: string
  method: Method
  header: Record<string, string>
  data: Record<string, unknown>
  timeout: number
}

export interface HttpReply<Body> {
  /** Absent when the call failed on its way. */
  statusCode?: number
  /** The body, parsed as JSON. */
  data: Body
  header: Record<string, string>
  errMsg: string
}

const isJson = (header: Record<string, string>) =>
  Object.entries(header).some(([name, value]) => name.toLowerCase() === 'content-type' && value.includes('json'))

const isForm = (header: Record<string, string>) =>
  Object.entries(header).some(([name, value]) => name.toLowerCase() === 'content-type' && value.includes('urlencoded'))

/** Lists become "type[]=1", records "goods[id]=1", and lists of records "goods[0][id]=1": without the number each field would begin a row. */
export function formEncode(data: Record<string, unknown>): string {
  const form = new URLSearchParams()
  const add = (name: string, value: unknown) => {
    if (value === undefined) return
    if (Array.isArray(value)) value.forEach((item, row) => add(`${name}[${item && typeof item === 'object' ? row : ''}]`, item))
    else if (value !== null && typeof value === 'object') Object.entries(value).forEach(([key, item]) => add(`${name}[${key}]`, item))
    else form.append(name, value === null ? '' : String(value))
  }
  Object.entries(data).forEach(([name, value]) => add(name, value))
  return form.toString()
}

export async function send<Body>({ url, method, header, data, timeout }: HttpCall): Promise<HttpReply<Body>> {
  const headers = { ...header }
  let address = url
  let body: string | undefined
  if (method === 'GET') {
    const query = formEncode(data)
    if (query) address += (url.includes('?') ? '&' : '?') + query
  } else if (isForm(header)) {
    body = formEncode(data)
  } else {
    body = JSON.stringify(data)
    if (!isJson(header)) headers['Content-Type'] = 'application/json'
  }

  try {
    const response = await reach(address, { method, headers, body }, timeout)
    const text = await response.text()
    return {
      statusCode: response.status,
      data: parse(text) as Body,
      header: Object.fromEntries(response.headers),
      errMsg: 'request:ok',
    }
  } catch (reason) {
    return { data: undefined as Body, header: {}, errMsg: `request:${failure(reason)}` }
  }
}

async function reach(address: string, init: RequestInit, timeout: number): Promise<Response> {
  if (connectionDropped()) throw new Error('no connection')
  return fetch(address, { ...init, signal: AbortSignal.timeout(timeout) })
}

const failure = (reason: unknown) => (reason instanceof DOMException && reason.name === 'TimeoutError' ? 'fail timeout' : 'fail')

export interface Upload {
  url: string
  file: Blob
  /** Name of the form field. */
  name: string
  timeout: number
}

export interface UploadReply {
  /** Absent when the upload failed on its way. */
  statusCode?: number
  /** The body as it came. */
  data: string
  errMsg: string
}

/** Sends one file as a form. Like `send` it never throws. */
export async function uploadFile({ url, file, name, timeout }: Upload): Promise<UploadReply> {
  const body = new FormData()
  // The server names files itself and goes by this ending only where the type is missing.
  body.append(name, file, file instanceof File ? file.name : `file.${file.type.split('/')[1] ?? 'bin'}`)
  try {
    const response = await reach(url, { method: 'POST', body }, timeout)
    return { statusCode: response.status, data: await response.text(), errMsg: 'uploadFile:ok' }
  } catch (reason) {
    return { data: '', errMsg: `uploadFile:${failure(reason)}` }
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
