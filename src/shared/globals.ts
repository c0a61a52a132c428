import { deviceInfo } from '@/phone/device'

/** Ask the image host for a square cut of a picture. */
export const imageSize = {
  Last_small_80x80: '?imageView2/1/w/80/h/80/q/100',
  small_200x200: '?imageView2/1/w/200/h/200/q/100',
  middle_400x400: '?imageView2/1/w/400/h/400/q/100',
  large_800x800: '?imageView2/1/w/800/h/800/q/100',
}

/** Longest text that an SMS-code field takes. */
export const codeMaxLength = 5

/** How the app names itself to the usage beacons. */
export const source = 'app'

/** True on every iPhone, whatever its model. */
export const isIphoneX = () => deviceInfo().model.includes('iPhone')

const twoDigits = (value: number) => String(value).padStart(2, '0')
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

  const day = `${twoDigits(then.getMonth() + 1)}-${twoDigits(then.getDate())}`
  return then.getFullYear() === today.getFullYear() ? day : `${then.getFullYear()}-${day}`
}

/** The same for the server's date-times, "2024-03-10 08:05:00" in the phone's time zone. Nothing for nothing. */
export function timeAgo(dateTime: string | null | undefined): string {
  const moment = dateTime ? new Date(dateTime.replaceAll('-', '/')).getTime() : NaN
  return Number.isNaN(moment) ? '' : change_timer(Math.floor(moment / 1000))
}
