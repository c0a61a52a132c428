import type { World } from '../world'

export const second = 1000
export const minute = 60 * second
export const hour = 60 * minute
export const day = 24 * hour

const midnight = (time: number) => new Date(time).setHours(0, 0, 0, 0)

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

const two = (number: number) => String(number).padStart(2, '0')

/** "2026-05-20", in the server's own time zone. */
export function dateText(time: number): string {
  const date = new Date(time)
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
}

/** "2026-05-20 10:00:00", as the API gives most times. */
export function dateTimeText(time: number): string {
  const date = new Date(time)
  return `${dateText(time)} ${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`
}

/** "2026-05-20 10:00", for what people write down themselves. */
export const minuteText = (time: number) => dateTimeText(time).slice(0, 16)

/** "3小时前", "昨天 20:06", "9天前", "12-02": when somebody wrote something, as people say it. */
export function agoText(world: World, time: number): string {
  const now = world.now()
  const passed = now - time
  const days = Math.round((midnight(now) - midnight(time)) / day)
  const date = new Date(time)
  if (passed < minute) return '刚刚'
  if (passed < hour) return `${Math.floor(passed / minute)}分钟前`
  if (days < 1) return `${Math.floor(passed / hour)}小时前`
  if (days === 1) return `昨天 ${two(date.getHours())}:${two(date.getMinutes())}`
  if (days < 30) return `${days}天前`
  return date.getFullYear() === new Date(now).getFullYear() ? dateText(time).slice(5) : dateText(time)
}
