import { change_timer } from '@/shared/time/dates'

/** How long ago a post of the microblog was: it writes "Thu Mar 05 09:07:03 +0800 2020". What is no date stays as it is. */
export function postTime(text: string): string {
  // Not every browser reads a date whose year stands last
  const time = Date.parse(text.replace(/^\w+ (\w+ \d+) ([\d:]+) ([+-]\d{4}) (\d+)$/, '$1 $4 $2 GMT$3'))
  return Number.isNaN(time) ? text : change_timer(time / 1000)
}
