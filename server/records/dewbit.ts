import { doAt, perWorld, type World } from '../world'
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

type Booking = Omit<DewbitEntry, 'id'> & { user_id: number }

/** `since`: when that happened for which it is booked. */
type Earlier = Booking & { since?: number }

const earlier: ((world: World) => Earlier[])[] = [
  (world) => dewbitSeeds.flatMap(([user_id, seeds]) => seeds.map(({ days, integral, source }) => ({ user_id, integral, source, at: daysAgo(world, days) }))),
]

/**
 * Whoever keeps records that brought or cost Dewbit before the world began tells of them when it is loaded. What such
 * a record still has to bring is booked in its time; what happened later is booked by whoever did it.
 */
export const countEarlier = (bookings: (world: World) => Earlier[]) => void earlier.push(bookings)

const ledgers = perWorld((world) => {
  const byUser = new Map<number, DewbitEntry[]>()
  let id = 0
  const book = ({ user_id, ...entry }: Booking) => byUser.set(user_id, [{ id: ++id, ...entry }, ...(byUser.get(user_id) ?? [])])
  for (const { since, ...booking } of earlier.flatMap((tell) => tell(world)).toSorted((one, other) => one.at - other.at)) {
    if (booking.at < world.startedAt) book(booking)
    else if (since && since < world.startedAt) doAt(world, booking.at, () => book(booking))
  }
  return { byUser, book }
})

/** Newest first. */
export const dewbitEntriesOf = (world: World, userId: number): readonly DewbitEntry[] => ledgers(world).byUser.get(userId) ?? []

export const dewbitOf = (world: World, userId: number): number => dewbitEntriesOf(world, userId).reduce((sum, { integral }) => sum + integral, 0)

export const bookDewbit = (world: World, user_id: number, integral: number, source: string) =>
  void ledgers(world).book({ user_id, integral, source, at: world.now() })
