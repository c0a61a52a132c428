/*
 * Runs one end of a connection: it registers the line as a listener, then reads each frame, stores
 * what can be taken, spreads it to the others and sends the writer a receipt. An accepted message
 * starts reactTo, which plans the read mark and the partner's answers on the world's clock. Ending
 * the connection only removes the listener; work already planned goes on.
 */
import { uploadAt } from '../../files/uploads'
import type { Answering } from '../../frame/socket'
import { second } from '../../records/times'
import { doAt, type World } from '../../world'
import { answerTo } from './answers'
import { addMessage, byPartner, byUser, chatOf, kind, type Chat, type NewMessage } from './chats'
import { leave, listen, spread, tellRead } from './live'

/** What a phone sends: a text, a picture by its path, or that its user has left. */
interface Frame {
  type: number
  msg: string
  msg_id: string
}

const leaving = 99
const longestText = 2000

/** One end of a chat, or of the message centre. */
export const answerChat: Answering = (world, line) => {
  const listener = listen(world, line)
  if (!listener) return undefined
  const end = () => leave(world, listener)
  return {
    end,
    hear(text) {
      const frame = read(text)
      // Looked up anew for each frame, because the chat can be deleted while the line is open.
      // Leaving is handled before the chat is checked, so it works without one.
      const chat = chatOf(world, line.userId, listener.chatId)
      if (frame?.type === leaving) return end()
      if (!frame || !chat) return
      const isTaken = canTake(world, frame)
      if (isTaken) spread(world, chat, addMessage(world, chat, { reply_type: byUser, type: frame.type, content: frame.msg, msg_id: frame.msg_id }), listener)
      // A refused message is answered too, with 9 in place of 1; a frame that cannot be read gets
      // no receipt.
      listener.tell({ type: { key: 'RECEIPT' }, sendType: { value: isTaken ? 1 : 9 }, msgId: frame.msg_id })
      if (isTaken) reactTo(world, chat)
    },
  }
}

function read(text: string): Frame | undefined {
  try {
    const { type, msg, msg_id } = JSON.parse(text) as Record<string, unknown>
    // A missing type becomes NaN, which equals no kind, so canTake refuses it. JSON null throws on
    // destructuring and ends in the catch.
    return { type: Number(type), msg: String(msg ?? '').trim(), msg_id: String(msg_id ?? '') }
  } catch {
    return undefined
  }
}

const canTake = (world: World, { type, msg }: Frame): boolean =>
  type === kind.picture ? !!uploadAt(world, msg) : type === kind.text && msg !== '' && msg.length <= longestText

const readingTime = 0.8 * second
const thinkingTime = 1.2 * second
const typingTime = 0.04 * second

/** The other side reads it, then answers everything that was asked since it last wrote. */
function reactTo(world: World, chat: Chat) {
  // The new message is already stored, so count includes it. Anything beyond count was written
  // later.
  const count = chat.messages.length
  // A deleted chat is no longer found, and its waiting work then does nothing.
  const isOpen = () => chatOf(world, chat.user_id, chat.id) === chat
  const later = (time: number, work: () => void) => doAt(world, world.now() + time, () => isOpen() && work())

  later(readingTime, () => {
    for (const message of chat.messages.slice(0, count)) if (message.reply_type === byUser) message.is_read = 1
    tellRead(world, chat)
  })

  // For partner, user, user the last partner index is 0, so the two user messages are taken. If
  // the partner never wrote, -1 + 1 starts at the beginning.
  const asked = chat.messages.slice(chat.messages.findLastIndex(({ reply_type }) => reply_type === byPartner) + 1)
  const answers = answerTo(world, chat, asked)
  const typing = answers.reduce((sum, { content = '' }) => sum + content.length, 0) * typingTime
  // Twenty characters take 0.8 s of typing, so the answer comes after 0.8 + 1.2 + 0.8 = 2.8 s.
  // From 50 characters on typing is capped at 2 s, which makes 4 s the longest wait.
  later(readingTime + thinkingTime + Math.min(typing, 2 * second), () => {
    // Who goes on writing is answered once, when done
    if (chat.messages.length > count) return
    for (const answer of answers) say(world, chat, answer)
  })
}

const say = (world: World, chat: Chat, answer: Omit<NewMessage, 'reply_type'>) =>
  spread(world, chat, addMessage(world, chat, { ...answer, reply_type: byPartner }))
