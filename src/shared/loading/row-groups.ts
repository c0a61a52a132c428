import type { RowKey } from './use-paged-list'

/** Rows of a list that are drawn together. */
export interface RowGroup<Row> {
  id: number
  rows: readonly Row[]
  keys: readonly RowKey[]
}

/** What the slot of a list gets. */
export interface RowPlace<Row> {
  row: Row
  index: number
}

const usualSize = 10

/** A key for each row that no other one has, also where the server sends a row twice. Rows without a key go by their place. */
export function distinctKeys<Row>(rows: readonly Row[], rowKey: (row: Row) => RowKey | undefined): RowKey[] {
  const seen = new Set<RowKey>()
  return rows.map((row, index) => {
    let key = rowKey(row) ?? `#${index}`
    while (seen.has(key)) key = `${key}'`
    seen.add(key)
    return key
  })
}

/** Rows stay in the group where they were, whatever leaves or joins the list: so only the groups with a change are drawn again. */
export function groupRows<Row>(rows: readonly Row[], keys: readonly RowKey[], former: readonly RowGroup<Row>[] = []): RowGroup<Row>[] {
  const homes = new Map(former.flatMap(({ id, keys }) => keys.map((key) => [key, id])))
  let lastId = Math.max(-1, ...former.map(({ id }) => id))
  const taken = new Set<number>()
  const groups: { id: number; rows: Row[]; keys: RowKey[] }[] = []
  let home: number | undefined

  rows.forEach((row, index) => {
    const key = keys[index]!
    const own = homes.get(key)
    const group = groups.at(-1)
    if (group && (own === undefined ? group.rows.length < usualSize : own === home)) {
      group.rows.push(row)
      group.keys.push(key)
      return
    }
    home = own
    const id = own === undefined || taken.has(own) ? ++lastId : own
    taken.add(id)
    groups.push({ id, rows: [row], keys: [key] })
  })
  return keepUnchanged(groups, former)
}

/** Every group is full, for rows that stand in columns: a gap would show. */
export function fullGroups<Row>(rows: readonly Row[], keys: readonly RowKey[], former: readonly RowGroup<Row>[] = []): RowGroup<Row>[] {
  const count = Math.ceil(rows.length / usualSize)
  const groups = Array.from({ length: count }, (_, id) => {
    const part = [id * usualSize, (id + 1) * usualSize] as const
    return { id, rows: rows.slice(...part), keys: keys.slice(...part) }
  })
  return keepUnchanged(groups, former)
}

function keepUnchanged<Row>(groups: RowGroup<Row>[], former: readonly RowGroup<Row>[]): RowGroup<Row>[] {
  const before = new Map(former.map((group) => [group.id, group]))
  return groups.map((group) => {
    const old = before.get(group.id)
    return old && old.rows.length === group.rows.length && old.rows.every((row, index) => row === group.rows[index]) ? old : group
  })
}
