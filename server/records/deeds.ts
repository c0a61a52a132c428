import { perWorld, type World } from '../world'
import { dateText } from './times'

/** What members do that leaves no record of its own, but finishes a daily task. */
export type Deed = 'wiki' | 'poster'

const deeds = perWorld(() => ({ day: '', done: new Set<string>() }))

const keyOf = (userId: number, deed: Deed) => `${userId} ${deed}`

/** Of yesterday nobody asks any more. */
function today(world: World): Set<string> {
  const book = deeds(world)
  const day = dateText(world.now())
  if (book.day !== day) Object.assign(book, { day, done: new Set() })
  return book.done
}

/** A guest's deed counts for nobody. */
export const noteDeed = (world: World, userId: number, deed: Deed) => void (userId && today(world).add(keyOf(userId, deed)))

export const didToday = (world: World, userId: number, deed: Deed) => today(world).has(keyOf(userId, deed))
