import { isDeepStrictEqual } from 'node:util'
import type { World } from '../world'
import type { Table } from './table'
import { minute } from './times'

interface Sent {
  id: number
  /** 0: nobody at the platform has looked at it yet. */
  is_audit?: number
  created_at: number
}

/**
 * Adds what a person wrote, and gives it back if it is new. When an answer got lost people send once more: within a minute
 * the very same is there already, and what they changed since takes the place of the one that nobody has looked at yet.
 * What has equal `names` is the same thing, changed or not.
 */
export function addSent<Row extends Sent, Written extends Partial<Row>>(
  world: World,
  table: Table<Row>,
  written: Written,
  names: (keyof Written & keyof Row)[],
  make: () => Omit<Row, 'id'>,
): Row | undefined {
  const fields = Object.keys(written) as typeof names
  const isEqual = (row: Row, among: typeof names) => among.every((field) => isDeepStrictEqual(row[field], written[field]))

  const earlier = table.all.filter((row) => world.now() - row.created_at < minute && isEqual(row, names))
  if (earlier.some((row) => isEqual(row, fields))) return undefined
  const waiting = earlier.find(({ is_audit }) => is_audit === 0)
  if (!waiting) return table.add(make())
  Object.assign(waiting, written)
  return undefined
}
