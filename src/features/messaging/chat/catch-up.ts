import type { ChatMessage } from '@/api/types/message'
import { timeOf } from '@/shared/time/dates'

const isOwn = ({ reply_type }: ChatMessage) => Number(reply_type.value) === 1
const wordsOf = (message: ChatMessage) => JSON.stringify([isOwn(message), Number(message.type.value), message.msg_info])

/** The phone's clock and the server's may differ by this, in seconds. */
const clockError = 300

/** An own message that has just been sent is none of those that said the same before. */
function canBe({ msg_id }: ChatMessage, recorded: ChatMessage): boolean {
  if (msg_id === undefined) return true
  if (recorded.msg_id !== undefined) return String(recorded.msg_id) === String(msg_id)
  return timeOf(recorded.created_at ?? '') / 1000 > Number(msg_id) - clockError
}

/** Messages bear no id. Those of the history know their time; what came or went by the socket is told by its words. */
const isSame = (shown: ChatMessage, recorded: ChatMessage) =>
  (shown.created_at === undefined ? canBe(shown, recorded) : shown.created_at === recorded.created_at) && wordsOf(shown) === wordsOf(recorded)

/** Written here, and not known to have arrived. */
export const isUnsettled = ({ is_send }: ChatMessage) => is_send === 2 || is_send === 3

/** What the server has of a message goes before what is shown; its place on the screen stays its own. */
function settle(shown: ChatMessage, { created_at, updated_at, is_read }: ChatMessage): ChatMessage {
  return Object.assign(shown, { created_at, updated_at, is_read }, isUnsettled(shown) && { is_send: 1 })
}

/** No more than this is compared: a chat that was left does not grow by more. */
const reach = 60

/**
 * Fills the gaps that a lost connection left: both lists run from old to new, `latest` is the newest page of the history.
 * What both have stands once, in the server's order; what never arrived stays behind it.
 */
export function catchUp(shown: readonly ChatMessage[], latest: readonly ChatMessage[]): ChatMessage[] {
  const start = Math.max(shown.length - reach, 0)
  const tail = shown.slice(start)

  // common[i][j]: how many messages tail[i…] and latest[j…] have in common
  const common = Array.from({ length: tail.length + 1 }, () => new Array<number>(latest.length + 1).fill(0))
  for (let i = tail.length - 1; i >= 0; i--) {
    for (let j = latest.length - 1; j >= 0; j--) {
      common[i]![j] = isSame(tail[i]!, latest[j]!) ? common[i + 1]![j + 1]! + 1 : Math.max(common[i + 1]![j]!, common[i]![j + 1]!)
    }
  }

  // So much came meanwhile that a page does not reach back to what is shown: older ones load again
  if (!common[0]![0] && tail.some(({ created_at }) => created_at !== undefined)) return [...latest, ...shown.filter(isUnsettled)]

  const joined = shown.slice(0, start)
  let i = 0
  let j = 0
  while (i < tail.length || j < latest.length) {
    const left = common[i]![j]!
    if (left && isSame(tail[i]!, latest[j]!)) joined.push(settle(tail[i++]!, latest[j++]!))
    else if (left ? common[i]![j + 1] === left : j < latest.length) joined.push(latest[j++]!)
    else joined.push(tail[i++]!)
  }
  return joined
}

/** A page of the history, without those messages that moved onto it because newer ones came. */
export const withoutShown = (page: readonly ChatMessage[], shown: readonly ChatMessage[]) =>
  page.filter((recorded) => !shown.some((message) => message.created_at !== undefined && isSame(message, recorded)))
