import type { Context } from 'hono'
import type { World } from '../world'
import { pictureFor, videoFor } from './pictures'
import { drawCode, drawPoster } from './poster-drawing'
import { posterAt } from './posters'
import { uploadAt } from './uploads'

/**
 * Answers every path below the image base: uploads, videos, and a picture for everything else.
 * Squares and widths asked for with "?imageView2/…" are left to the browser, other shapes are cut;
 * "?vframe/…" asks for a video's cover.
 */
export const serveImageBase = (world: World) => (context: Context) => {
  const { pathname, search, origin } = new URL(context.req.url)
  const path = decode(pathname).replace(/^\/image\/+/, '')
  const cover = search.startsWith('?vframe')

  const upload = uploadAt(world, path)
  if (upload && !(cover && upload.type.startsWith('video/'))) return send(context, upload.bytes, upload.type)
  if (path.startsWith('upload/') && !upload) return context.notFound()

  const poster = posterAt(world, path)
  if (poster) return send(context, encode(drawPoster(poster, pictureAt(world, poster.picture), origin)), svg)
  if (path.startsWith('poster/')) return context.notFound()
  const page = /^code\/([\w-]+)\.svg$/.exec(path)?.[1]
  if (page) return send(context, encode(drawCode(`${origin}/${Buffer.from(page, 'base64url').toString()}`)), svg)

  if (/^video\/|\.(mp4|mov|webm)$/.test(path) && !cover) return send(context, new Uint8Array(videoFor(path)), 'video/mp4')
  return send(context, encode(cut(pictureFor(upload ? `video/${path}` : path), search)), svg)
}

/** "?imageView2/1/w/800/h/500": the middle of the drawing in this shape. */
function cut(drawing: string, search: string): string {
  const [, width, height] = /^\?imageView2\/1\/w\/(\d+)\/h\/(\d+)/.exec(search) ?? []
  if (width === height) return drawing
  const size = `width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice"`
  return drawing.replace(/^<svg[^>]*>/, (head) => head.replace(/ (width|height|preserveAspectRatio)="[^"]*"/g, '').replace('<svg', `<svg ${size}`))
}

const svg = 'image/svg+xml'
const encode = (text: string) => new TextEncoder().encode(text)

/** What a picture's path shows. */
const pictureAt = (world: World, path: string) => uploadAt(world, path) ?? { bytes: encode(pictureFor(path)), type: svg }

function decode(pathname: string): string {
  try {
    return decodeURIComponent(pathname)
  } catch {
    return pathname
  }
}

/** Phones play a video only from a server that sends the parts they ask for. */
function send(context: Context, bytes: Uint8Array<ArrayBuffer>, type: string): Response {
  const headers = {
    'Content-Type': type,
    'Cache-Control': 'public, max-age=31536000, immutable',
    'X-Content-Type-Options': 'nosniff',
    'Accept-Ranges': 'bytes',
  }
  const asked = /^bytes=(\d*)-(\d*)$/.exec(context.req.header('range') ?? '')
  if (!asked || asked[0] === 'bytes=-') return context.body(bytes, 200, headers)

  const size = bytes.length
  const [, from, to] = asked
  const start = from ? Number(from) : Math.max(size - Number(to), 0)
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1
  if (start > end) return context.body(null, 416, { 'Content-Range': `bytes */${size}` })
  return context.body(bytes.slice(start, end + 1), 206, { ...headers, 'Content-Range': `bytes ${start}-${end}/${size}` })
}
