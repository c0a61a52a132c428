export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** The server's times name no zone: they are China's, which is eight hours ahead of UTC all year, wherever the phone is. */
const zone = '+08:00'
const aheadOfUtc = 8 * 3_600_000

/** Milliseconds of the server's "2024-03-10 08:05:00"; also of a day, or without seconds. */
export const timeOf = (dateTime: string) => Date.parse(`${dateTime.slice(0, 10)}T${dateTime.slice(11) || '00:00'}${zone}`)

/** "2024-03-10": the day of a moment, or today, as the server's calendar has it. Nothing where the moment is not known. */
export const dateText = (time = Date.now()) => (Number.isNaN(time) ? '' : new Date(time + aheadOfUtc).toISOString().slice(0, 10))

/** "2024-03-10 08:05", for records of money: the server's time as it stands, without its seconds. */
export const minuteText = (dateTime: string | null | undefined) => dateTime?.slice(0, 16) ?? ''

const isSameDay = (one: Date, other: Date) => one.toDateString() === other.toDateString()

/** Says in few words how long ago a moment, in Unix seconds, was. The days are the phone's, as for everything that people did. */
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

  const day = `${twoDigits(then.getMonth() + 1)}-${twoDigits(then.getDate())}`
  return then.getFullYear() === today.getFullYear() ? day : `${then.getFullYear()}-${day}`
}

/** The same for the server's date-times: for all that people did. Nothing for nothing. */
export function timeAgo(dateTime: string | null | undefined): string {
  const moment = dateTime ? timeOf(dateTime) : NaN
  return Number.isNaN(moment) ? '' : change_timer(Math.floor(moment / 1000))
}
