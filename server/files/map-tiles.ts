import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Context } from 'hono'

const folder = join(import.meta.dirname, '../pictures/map')

/** Streets, a park and a river that belong to no place: four tiles that fit together take turns in both directions. */
export function serveMapTile(context: Context) {
  const [column, row] = ['x', 'y'].map((name) => Math.abs(Number.parseInt(context.req.param(name) ?? '', 10) % 2))
  if (Number.isNaN(column) || Number.isNaN(row)) return context.notFound()
  return context.body(readFileSync(join(folder, `${column}-${row}.svg`), 'utf8'), 200, {
    'Content-Type': 'image/svg+xml',
    'Cache-Control': 'public, max-age=31536000, immutable',
  })
}
