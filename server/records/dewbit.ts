import { perWorld, type World } from '../world'
import { dewbitSeeds } from './dewbit-seeds'
import { day, daysAgo } from './times'

/** One line of a member's ledger. Their sum is the balance. */
export interface DewbitEntry {
  id: number
  /** Below 0: spent. */
  integral: number
  source: string
  /** Milliseconds. */
  at: number
}

/** For which Dewbit can be spent after they came. */
export const timeToSpend = 365 * day

const ledgers = perWorld((world) => {
  let id = 0
  const byUser = new Map<number, DewbitEntry[]>()
  for (const [userId, seeds] of dewbitSeeds) {
    const entries = seeds.map(({ days, integral, source }): DewbitEntry => ({ id: ++id, integral, source, at: daysAgo(world, days) }))
    byUser.set(userId, entries)
  }
  return { byUser, next: () => ++id }
})

/** Newest first. */
export const dewbitEntriesOf = (world: World, userId: number): readonly DewbitEntry[] => ledgers(world).byUser.get(userId) ?? []

export const dewbitOf = (world: World, userId: number): number => dewbitEntriesOf(world, userId).reduce((sum, { integral }) => sum + integral, 0)

export function bookDewbit(world: World, userId: number, integral: number, source: string) {
  const { byUser, next } = ledgers(world)
  byUser.set(userId, [{ id: next(), integral, source, at: world.now() }, ...dewbitEntriesOf(world, userId)])
}
