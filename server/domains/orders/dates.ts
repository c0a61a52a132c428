const two = (part: number) => String(part).padStart(2, '0')

/** "2026-05-20" */
export function dateText(time: number, between = '-'): string {
  const date = new Date(time)
  return [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join(between)
}

/** "2026-05-20 10:00:00" in the server's own time, which the app reads as the phone's. */
export function timeText(time: number): string {
  const date = new Date(time)
  return `${dateText(time)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`
}
