export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** "2024-03-10" */
export const dateText = (date: Date) => [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => twoDigits(part)).join('-')

/** Milliseconds of the server's "2024-03-10 08:05:00". It writes times without a zone: they are the phone's. */
export const timeOf = (dateTime: string) => new Date(dateTime.replaceAll('-', '/')).getTime()

const isSameDay = (one: Date, other: Date) => one.toDateString() === other.toDateString()

/** Says in few words how long ago a moment, in Unix seconds, was. */
export function change_timer(moment: number | string): string {
  const now = Math.floor(Date.now() / 1000)
  const passed = now - Number(moment)
  if (passed < 60) return '刚刚'
  if (passed < 3600) return `${Math.floor(passed / 60)}分钟前`

  const then = new Date(Number(moment) * 1000)
  const today = new Date(now * 1000)
  const time = `${twoDigits(then.getHours())}:${twoDigits(then.getMinutes())}`
  if (isSameDay(then, today)) return `今天${time}`
  if (isSameDay(then, new Date((now - 86_400) * 1000))) return `昨天${time}`

  const day = dateText(then)
  return then.getFullYear() === today.getFullYear() ? day.slice(5) : day
}

/** The same for the server's date-times. Nothing for nothing. */
export function timeAgo(dateTime: string | null | undefined): string {
  const moment = dateTime ? timeOf(dateTime) : NaN
  return Number.isNaN(moment) ? '' : change_timer(Math.floor(moment / 1000))
}
