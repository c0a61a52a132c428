import type { World } from '../world'

export const second = 1000
export const minute = 60 * second
export const hour = 60 * minute
export const day = 24 * hour

/** China has one time zone, eight hours ahead of UTC, and no summer time. The API's times are always meant there, wherever the server runs. */
const aheadOfUtc = 8 * hour

export const midnight = (time: number) => Math.floor((time + aheadOfUtc) / day) * day - aheadOfUtc

/** The same moment of a day that lasts from nine to nine. What came first stays first. */
const byDay = (time: number) => midnight(time) + 9 * hour + Math.floor((time - midnight(time)) / 2)

/** Milliseconds of something that was so old when the world began. Nobody did it at night, whenever the server was started. */
export function daysAgo(world: World, days: number): number {
  const time = world.startedAt - days * day
  return days < 1 ? time : byDay(time)
}
export const minutesAgo = (world: World, minutes: number) => world.startedAt - minutes * minute

/** Whole seconds, as the API gives the time that something has left; 0 once it is over. */
export const secondsUntil = (world: World, time: number): number => Math.max(Math.ceil((time - world.now()) / 1000), 0)

/** "2026-05-20 10:00:00", as the API gives most times. */
export const dateTimeText = (time: number) => new Date(time + aheadOfUtc).toISOString().slice(0, 19).replace('T', ' ')

/** "2026-05-20" */
export const dateText = (time: number) => dateTimeText(time).slice(0, 10)

/** "10:00" */
export const clockText = (time: number) => dateTimeText(time).slice(11, 16)

export const yearOf = (time: number) => Number(dateText(time).slice(0, 4))

/** Milliseconds of a day or a time that the app sends; 0 for none. */
export const timeIn = (text: string) => Date.parse(`${text.slice(0, 10)}T${text.slice(11) || '00:00'}+08:00`) || 0

/** "2026-05-20 10:00", for what people write down themselves. */
export const minuteText = (time: number) => dateTimeText(time).slice(0, 16)

/** "3小时前", "昨天 20:06", "9天前", "12-02": when somebody wrote something, as people say it. */
export function agoText(world: World, time: number): string {
  const now = world.now()
  const passed = now - time
  const days = Math.round((midnight(now) - midnight(time)) / day)
  if (passed < minute) return '刚刚'
  if (passed < hour) return `${Math.floor(passed / minute)}分钟前`
  if (days < 1) return `${Math.floor(passed / hour)}小时前`
  if (days === 1) return `昨天 ${clockText(time)}`
  if (days < 30) return `${days}天前`
  return yearOf(time) === yearOf(now) ? dateText(time).slice(5) : dateText(time)
}
