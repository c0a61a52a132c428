import { perWorld, type World } from '../world'

interface Identified {
  id: number
}

/** Records of one kind, found by their ids, in the order in which they came. */
export class Table<Row extends Identified> {
  private readonly rows: Map<number, Row>
  private lastId: number

  constructor(rows: readonly Row[]) {
    this.rows = new Map(rows.map((row) => [row.id, row]))
    this.lastId = Math.max(0, ...this.rows.keys())
  }

  get all(): Row[] {
    return Array.from(this.rows.values())
  }

  find(id: number): Row | undefined {
    return this.rows.get(id)
  }

  /** Gives a new record its id. No other one ever had it: likes, comments and open pages of a deleted record must not come to the next. */
  add(row: Omit<Row, 'id'>): Row {
    const added = { ...row, id: ++this.lastId } as Row
    this.rows.set(added.id, added)
    return added
  }

  remove(id: number) {
    this.rows.delete(id)
  }

  /** From now on it comes before all others. */
  moveToTop(id: number) {
    const order = this.all.toSorted((one, other) => Number(other.id === id) - Number(one.id === id))
    this.rows.clear()
    for (const row of order) this.rows.set(row.id, row)
  }
}

export function without<Row extends object, Name extends keyof Row>(row: Row, ...names: Name[]): Omit<Row, Name> {
  const rest = { ...row }
  for (const name of names) delete rest[name]
  return rest
}

/** A world's own copy of the seeded records, completed by what the server decides. */
export const seeded = <Seed, Row extends Identified>(seeds: readonly Seed[], complete: (seed: Seed, world: World) => Row) =>
  perWorld((world) => new Table(structuredClone(seeds).map((seed) => complete(seed, world))))
