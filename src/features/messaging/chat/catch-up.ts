import { isSameId } from '@/api/same-id'
import type { ChatMessage } from '@/api/types/message'
import { timeOf } from '@/shared/time/dates'

const isOwn = ({ reply_type }: ChatMessage) => Number(reply_type.value) === 1

/** A card's price and state change, and it stays the same card. */
const contentOf = ({ msg_info }: ChatMessage) => (msg_info && typeof msg_info === 'object' && 'goods' in msg_info ? String(msg_info.goods?.id) : msg_info)
const wordsOf = (message: ChatMessage) => JSON.stringify([isOwn(message), Number(message.type.value), contentOf(message)])

/** The phone's clock and the server's may differ by this, in seconds. */
const clockError = 300

/** An own message that has just been sent is none of those that said the same before. */
function canBe({ msg_id }: ChatMessage, recorded: ChatMessage): boolean {
  if (msg_id === undefined) return true
  if (recorded.msg_id !== undefined) return isSameId(recorded.msg_id, msg_id)
  return timeOf(recorded.created_at ?? '') / 1000 > Number(msg_id) - clockError
}

/**
 * Only the history tells when a message was written, and that tells it from all others. What the socket brought has
 * nothing of its own but its words: it stands for itself until the history has it, and proves nothing about what was missed.
 */
export const isRecorded = ({ created_at }: ChatMessage) => created_at !== undefined

const isSame = (shown: ChatMessage, recorded: ChatMessage) =>
  (isRecorded(shown) ? shown.created_at === recorded.created_at && String(shown.msg_id) === String(recorded.msg_id) : canBe(shown, recorded)) &&
  wordsOf(shown) === wordsOf(recorded)

const isAmong = (messages: readonly ChatMessage[], one: ChatMessage) => messages.some((message) => isRecorded(message) && isSame(message, one))

/** Written here, and not known to have arrived. */
export const isUnsettled = ({ is_send }: ChatMessage) => is_send === 2 || is_send === 3

/** What the server has of a message goes before what is shown; its place on the screen stays its own. */
function withRecord(shown: ChatMessage, { msg_id, msg_info, created_at, updated_at, is_read }: ChatMessage): ChatMessage {
  return Object.assign(shown, { msg_id, msg_info, created_at, updated_at, is_read }, isUnsettled(shown) && { is_send: 1 })
}

/** Whether nothing can be missing between what is shown and the newest messages of the history. */
export const reachesBack = (latest: readonly ChatMessage[], shown: readonly ChatMessage[]) =>
  !shown.some(isRecorded) || latest.some((message) => isAmong(shown, message))

/**
 * Takes over the newest messages of the history; both lists run from old to new. From the first message on that both have,
 * the history tells what was said and in which order. Where they have none in common, so much came meanwhile that the list
 * begins anew, and older messages load again. Beside that stay those that never arrived, and those that came since the
 * history was asked: they are not among `before`.
 */
export function catchUp(shown: readonly ChatMessage[], latest: readonly ChatMessage[], before: ReadonlySet<ChatMessage>): ChatMessage[] {
  const start = Math.max(
    shown.findIndex((message) => isRecorded(message) && latest.some((recorded) => isSame(message, recorded))),
    0,
  )
  const joined = reachesBack(latest, shown) ? shown.slice(0, start) : []
  const tail = shown.slice(start)

  // common[i][j]: how many messages tail[i…] and latest[j…] have in common
  const common = Array.from({ length: tail.length + 1 }, () => new Array<number>(latest.length + 1).fill(0))
  for (let i = tail.length - 1; i >= 0; i--) {
    for (let j = latest.length - 1; j >= 0; j--) {
      common[i]![j] = isSame(tail[i]!, latest[j]!) ? common[i + 1]![j + 1]! + 1 : Math.max(common[i + 1]![j]!, common[i]![j + 1]!)
    }
  }

  let i = 0
  let j = 0
  while (i < tail.length || j < latest.length) {
    const left = common[i]![j]!
    if (left && isSame(tail[i]!, latest[j]!)) joined.push(withRecord(tail[i++]!, latest[j++]!))
    else if (left ? common[i]![j + 1] === left : j < latest.length) joined.push(latest[j++]!)
    else {
      const message = tail[i++]!
      if (isUnsettled(message) || !before.has(message)) joined.push(message)
    }
  }
  return joined
}

/** What a page of the history has before all that is shown: messages move on to the next page when newer ones come. */
export function olderThan(shown: readonly ChatMessage[], page: readonly ChatMessage[]): ChatMessage[] {
  const oldest = shown.find(isRecorded)?.created_at
  return page.filter((message) => oldest === undefined || (message.created_at! <= oldest && !isAmong(shown, message)))
}
