import points from '../../content/points.json' with { type: 'json' }
import { bookDewbit, dewbitEntriesOf } from '../../records/dewbit'
import { dateText, day } from '../../records/times'
import type { World } from '../../world'

const { integral: daily, weekly, ...texts } = points.tasks.signin
const sources = { daily: '每日签到', weekly: '连续签到七天' }
const week = 7

/** The days on which a member signed in, as "2026-05-20": their ledger tells. */
const daysOf = (world: World, userId: number) =>
  new Set(
    dewbitEntriesOf(world, userId)
      .filter(({ source }) => source === sources.daily || source === sources.weekly)
      .map(({ at }) => dateText(at)),
  )

export const signedInToday = (world: World, userId: number) => daysOf(world, userId).has(dateText(world.now()))

/** How many days in a row, up to today, or yesterday while today is still to come. */
function streakOf(world: World, userId: number): number {
  const days = daysOf(world, userId)
  const last = days.has(dateText(world.now())) ? world.now() : world.now() - day
  let count = 0
  while (days.has(dateText(last - count * day))) count++
  return count
}

/** Answers the Dewbit earned: nothing the second time on a day. */
export function signInToday(world: World, userId: number): number {
  if (signedInToday(world, userId)) return 0
  const isWeek = (streakOf(world, userId) + 1) % week === 0
  const earned = daily + (isWeek ? weekly : 0)
  bookDewbit(world, userId, earned, isWeek ? sources.weekly : sources.daily)
  return earned
}

/** The row of the task centre. */
export function signInTask(world: World, userId: number) {
  const streak = streakOf(world, userId)
  const tips = streak ? `已连签 ${streak} 天，每满 ${week} 天多得 ${weekly}` : `签到得 ${daily} Dewbit，连签 ${week} 天多得 ${weekly}`
  return { ...texts, tips, img: 'icon/calendar.png', isShow: true, isSigin: Number(signedInToday(world, userId)) }
}
