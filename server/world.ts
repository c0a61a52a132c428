/**
 * Everything one running server remembers. A test starts a world of its own.
 * Each domain keeps its records beside its rules, with `perWorld`.
 */
export interface World {
  /** The world's clock in milliseconds; tests may move it. */
  now: () => number
  /** When this world began. The ages of the seeded content count from here, so that it is always fresh. */
  startedAt: number
}

export function createWorld(now: () => number = Date.now): World {
  return { now, startedAt: now() }
}

/** A domain's records: made from the seeded content when a world first needs them. */
export function perWorld<Records>(create: (world: World) => Records): (world: World) => Records {
  const made = new WeakMap<World, Records>()
  return (world) => {
    let records = made.get(world)
    if (!records) {
      records = create(world)
      made.set(world, records)
    }
    return records
  }
}

/** Unix seconds, as the API gives most times. */
export const seconds = (world: World) => Math.floor(world.now() / 1000)
