/*
 * Keeps a points ledger for each member, separately per world. Booking puts an entry in front, and
 * the balance is summed from the entries on each read, so there is no stored total to keep in
 * step.
 */
import { perWorld, type World } from '../../world'

/** One line of a member's points ledger. */
interface DewbitEntry {
  integral: number
  source: string
  /** Milliseconds. */
  at: number
}

const ledgers = perWorld(() => new Map<number, DewbitEntry[]>())

/** Newest first. */
const dewbitEntriesOf = (world: World, userId: number): readonly DewbitEntry[] => ledgers(world).get(userId) ?? []

export const dewbitOf = (world: World, userId: number): number => dewbitEntriesOf(world, userId).reduce((sum, { integral }) => sum + integral, 0)

/**
 * Builds a new array instead of changing the old one, so a list read earlier stays as it was.
 */
export function bookDewbit(world: World, userId: number, integral: number, source: string) {
  ledgers(world).set(userId, [{ integral, source, at: world.now() }, ...dewbitEntriesOf(world, userId)])
}
