/*
 * Keeps a world's text messages in one array, which deliverSms fills from the front.
 */
import { perWorld, type World } from '../world'

export interface ShortMessage {
  mobile: string
  text: string
  /** Milliseconds. */
  time: number
}

/** What phones received, newest first. */
export const shortMessages = perWorld((): ShortMessage[] => [])

export function deliverSms(world: World, mobile: string, text: string) {
  const messages = shortMessages(world)
  messages.unshift({ mobile, text, time: world.now() })
  // Cuts off the oldest beyond fifty; the minimum keeps a shorter list from being stretched with
  // empty slots.
  messages.length = Math.min(messages.length, 50)
}
