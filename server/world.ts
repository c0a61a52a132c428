/**
 * Everything one running server remembers. A test starts a world of its own.
 * What several domains need stands in `records`, the rest beside its rules; both keep it with `perWorld`.
 */
export interface World {
  /** The world's clock in milliseconds; tests may move it. */
  now: () => number
  /** When this world began. The ages of the seeded content count from here, so that it is always fresh. */
  startedAt: number
  /** Who is signed in: the account behind each token. */
  tokens: Map<string, number>
  plans: Plan[]
  /** Each kind under the function that made it: see `perWorld`. */
  records: Map<unknown, unknown>
}

interface Plan {
  time: number
  work: () => void
}

export function createWorld(now: () => number = Date.now, tokens: World['tokens'] = new Map()): World {
  return { now, startedAt: now(), tokens, plans: [], records: new Map() }
}

/** The records of one kind: made from the seeded content when a world first needs them. */
export const perWorld =
  <Records>(create: (world: World) => Records) =>
  (world: World): Records => {
    if (!world.records.has(create)) world.records.set(create, create(world))
    return world.records.get(create) as Records
  }

/** Does something once the world's clock shows this time. Whoever calls the server after that finds it done. */
export function doAt(world: World, time: number, work: () => void) {
  world.plans.push({ time, work })
}

/** Does what is due, in the order of its times. */
export function catchUp(world: World) {
  for (;;) {
    const due = world.plans.filter(({ time }) => time <= world.now()).toSorted((one, other) => one.time - other.time)[0]
    if (!due) return
    world.plans.splice(world.plans.indexOf(due), 1)
    due.work()
  }
}
