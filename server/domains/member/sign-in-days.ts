import campaigns from '../../content/campaigns.json' with { type: 'json' }
import { dateText, day } from '../../records/times'
import { perWorld, type World } from '../../world'
import { bookDewbit } from '../../records/dewbit'

interface Streak {
  /** The last day on which the member signed in, as "2026-05-20". */
  on: string
  days: number
}

const streaks = perWorld(() => new Map<number, Streak>())

const daily = campaigns.tasks.signin.integral
/** For every seventh day in a row. */
const weekly = 20

export const signedInToday = (world: World, userId: number) => streaks(world).get(userId)?.on === dateText(world.now())

/** Answers the Dewbit earned: nothing the second time on a day. */
export function signInToday(world: World, userId: number): number {
  if (signedInToday(world, userId)) return 0
  const former = streaks(world).get(userId)
  const days = former?.on === dateText(world.now() - day) ? former.days + 1 : 1
  streaks(world).set(userId, { on: dateText(world.now()), days })
  const earned = daily + (days % 7 === 0 ? weekly : 0)
  bookDewbit(world, userId, earned, '每日签到')
  return earned
}
