import type { Line } from '../../frame/socket'
import { perWorld, type World } from '../../world'
import { byUser, chatOf, markRead, type Chat, type Message } from './chats'
import { contentOf, conversationRow, replyMark } from './rows'

/** Who listens: to one chat, or to all of theirs in the message centre. */
interface Listener extends Line {
  /** 0 in the message centre. */
  chatId: number
}

const listeners = perWorld(() => new Set<Listener>())

const messageCentre = '99'

/** Nobody listens to a chat that is not theirs. */
export function listen(world: World, line: Line): Listener | undefined {
  const inCentre = line.query.get('type') === messageCentre
  const chatId = inCentre ? 0 : Number(line.query.get('chat_id'))
  if (!inCentre && !chatOf(world, line.userId, chatId)) return undefined
  const listener = { ...line, chatId }
  listeners(world).add(listener)
  listener.tell({ type: { key: 'LOGIN' } })
  return listener
}

export const leave = (world: World, listener: Listener) => void listeners(world).delete(listener)

const inChat = (world: World, { id }: Chat) => [...listeners(world)].filter(({ chatId }) => chatId === id)

/** Tells a new message to everybody who can see the chat, but not to the one who wrote it. */
export function spread(world: World, chat: Chat, message: Message, writer?: Listener) {
  const there = inChat(world, chat)
  if (there.length && message.reply_type !== byUser) markRead(chat)
  for (const listener of there) {
    if (listener === writer) continue
    listener.tell({ type: { key: 'USER' }, msgType: { value: message.type }, replyType: replyMark(message), content: contentOf(world, message) })
  }
  for (const { userId, chatId, tell } of listeners(world)) {
    if (chatId === 0 && userId === chat.user_id) tell({ type: { key: 'CHAT' }, chatId: chat.id, content: centreRow(world, chat) })
  }
}

/** System messages travel as JSON text here. */
function centreRow(world: World, chat: Chat) {
  const { lastmessages, ...row } = conversationRow(world, chat)
  const parts = lastmessages?.msg_info
  return { ...row, lastmessages: lastmessages && { ...lastmessages, msg_info: Array.isArray(parts) ? JSON.stringify(parts) : parts } }
}

export const tellRead = (world: World, chat: Chat) => inChat(world, chat).forEach(({ tell }) => tell({ type: { key: 'READED' } }))
