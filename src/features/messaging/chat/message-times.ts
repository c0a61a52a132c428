import type { ChatMessage } from '@/api/types/message'
import { dateText, timeOf } from '@/shared/time/dates'

const recent = 7200
const sameDay = 43_200
/** What follows each other closely belongs together, under one time. */
const together = 300

/** A message as the page shows it. */
export interface ShownMessage {
  message: ChatMessage
  /** When it was written, or "new" for the first one of the last two hours. */
  created: string | undefined
  /** From that one on. */
  in_hours?: 1
  /** What stands above it; empty for nothing. */
  heading: string
}

/** Unix seconds. What came or went by the socket may not know its time. */
function secondsOf({ created_at, updated_at = created_at }: ChatMessage): number | undefined {
  return typeof updated_at === 'string' ? timeOf(updated_at) / 1000 : updated_at
}

/** Today's date goes without saying, a few hours later. */
function createdText({ created_at, updated_at }: ChatMessage, time: number | undefined, now: number): string | undefined {
  if (typeof updated_at !== 'string' || time === undefined || !created_at) return created_at
  const isToday = dateText(time * 1000) === dateText(now * 1000)
  const pieces = created_at.split(' ')
  return now - time > recent && now - time < sameDay && isToday && pieces.length === 2 ? pieces[1] : created_at
}

/** `fresh` remembers which messages were new: they stay so while the page is open. */
export function withTimes(messages: readonly ChatMessage[], now: number, fresh: WeakSet<ChatMessage>): ShownMessage[] {
  let hasNew = false
  let former = -Infinity
  return messages.map((message) => {
    const time = secondsOf(message)
    let created = createdText(message, time, now)
    if (!hasNew && time !== undefined && now - time < recent) {
      hasNew = true
      created = 'new'
    }
    if (hasNew) fresh.add(message)
    const in_hours = fresh.has(message) ? 1 : undefined
    const isApart = time !== undefined && time - former > together
    if (time !== undefined) former = time
    const heading = created === 'new' ? '— 以下为新消息 —' : created && !in_hours && isApart ? created : ''
    return { message, created, ...(in_hours && { in_hours }), heading }
  })
}
