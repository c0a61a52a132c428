import { Hono, type Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { answeredElsewhere, endpoints as domainEndpoints } from './domains'
import { serveImageBase } from './files/image-base'
import { serveMapTile } from './files/map-tiles'
import { serveSitePage, sitePages } from './files/site'
import { receiveUpload, uploadLimit } from './files/uploads'
import type { Endpoint } from './frame/endpoints'
import { Params } from './frame/params'
import { readFields } from './frame/reading'
import { withMarker } from './frame/markers'
import { refuse } from './frame/reply'
import { userOfToken } from './frame/sessions'
import { catchUp, type World } from './world'

export interface AppOptions {
  endpoints?: Endpoint[]
  /** Hears of every handler that threw. */
  onFault?: (call: string, fault: Error) => void
}

const apiBase = '/api'
const largestBody = 2 * 1024 * 1024

export function createApp(world: World, { endpoints = domainEndpoints, onFault = logFault }: AppOptions = {}): Hono {
  const app = new Hono()

  // Without a length the limit reads the body itself, and makes a new request from what must then be a true one
  app.use(async (context, next) => {
    const { method, headers, body } = context.req.raw
    const whole: RequestInit & { duplex: 'half' } = { method, headers, body, duplex: 'half' }
    if (body && !headers.has('content-length')) context.req.raw = new Request(context.req.url, whole)
    await next()
  })

  const limit = bodyLimit({ maxSize: largestBody, onError: (context) => context.json(refuse('内容过长，请删减后再试')) })
  for (const endpoint of fixedPathsFirst(endpoints)) {
    const { method, handler } = endpoint
    app.on(method, addressOf(endpoint), limit, async (context) => {
      catchUp(world)
      const token = bearerToken(context)
      const userId = userOfToken(world, token)
      const params = new Params<string>(await readFields(context.req))
      const answer = await handler({ world, params, userId, token: userId ? token : '', origin: new URL(context.req.url).origin })
      // Many servers write null for what isn't there, and for a text without a letter
      const written = JSON.stringify(withMarker(endpoint.path, answer), (_, value: unknown) => (value === '' ? null : (value ?? null)))
      return context.body(written, 200, { 'Content-Type': 'application/json' })
    })
  }

  app.post(`${apiBase}/upload`, uploadLimit, receiveUpload(world))
  app.get('/image/*', serveImageBase(world))
  app.get('/tiles/:z/:x/:y', serveMapTile)
  for (const path of Object.keys(sitePages)) app.get(path, serveSitePage)
  app.get('/download/*', (context) => context.text('安装包由应用商店提供，本地服务器没有安装包。', 404))

  for (const [method = '', path = ''] of Object.keys(answeredElsewhere).map((name) => name.split(' ')))
    app.on(method, apiBase + path, (context) => context.json(refuse('该功能暂未开放')))

  app.notFound((context) => context.json(refuse('地址不存在'), 404))
  app.onError((fault, context) => {
    onFault(`${context.req.method} ${context.req.path}`, fault)
    return context.json(refuse('服务器开小差了，请稍后再试'), 500)
  })
  return app
}

const addressOf = ({ path, atRoot }: Endpoint) => (atRoot ? path : apiBase + path)

/** So that "/orders/new" is not taken for an order's id, whichever domain comes first. */
const fixedPathsFirst = (endpoints: Endpoint[]) => endpoints.toSorted((a, b) => Number(a.path.includes('/:')) - Number(b.path.includes('/:')))

const bearerToken = (context: Context) => /^Bearer (\S+)$/.exec(context.req.header('authorization') ?? '')?.[1] ?? ''

/** Names the place in the code, but not the message: that may quote what a person sent. */
function logFault(call: string, fault: Error) {
  const place = fault.stack?.split('\n').find((line) => /^ {4}at .*:\d+:\d+\)?$/.test(line))
  console.error(`${call}: ${fault.name} ${place?.trim() ?? ''}`)
}
