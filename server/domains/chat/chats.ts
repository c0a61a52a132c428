/*
 * Keeps the chats of each world, seeded from JSON, together with the rules for opening, extending
 * and reading them. A chat belongs to one user and one partner and holds its own messages, which
 * are changed in place. `openChat` looks among the user's chats before it adds one, and new
 * messages go through `addMessage`, which fills in what the caller leaves out.
 */
import type { SystemPart } from '@/api/types/message'
import chatSeeds from '../../content/chats.json' with { type: 'json' }
import { clinics } from '../../records/clinics'
import { doctors } from '../../records/doctors'
import { seeded } from '../../records/table'
import { minutesAgo } from '../../records/times'
import type { World } from '../../world'

export interface Partner {
  type: 'COMPANY' | 'DOCTOR' | 'CUSTOMER_SERVECE'
  /** The clinic or doctor; 0 for customer service. */
  id: number
}

/**
 * `unreadIn` and `markRead` compare with `byUser` only, so any other value counts as coming from
 * the partner.
 */
export const byUser = 1
export const byPartner = 2

export const kind = { text: 1, goods: 2, picture: 3, system: 9 } as const

export interface Message {
  reply_type: number
  /** One of `kind`. */
  type: number
  /** The text, or the path of the picture. */
  content: string
  /** Of a goods card; else 0. */
  goods_id: number
  /** Of a system message. */
  parts: SystemPart[]
  /** The name that the user's phone gave it. */
  msg_id: string
  /** Whether the other one has read it. */
  is_read: number
  /** Milliseconds. */
  created_at: number
}

export interface Chat {
  id: number
  user_id: number
  partner: Partner
  /** Oldest first. */
  messages: Message[]
}

const types: Record<string, Partner['type']> = { COMPANY: 'COMPANY', DOCTOR: 'DOCTOR' }

/**
 * The spread copies only the reference to `parts`, so added messages without their own share this
 * one array. Replace it in a message; never push to it.
 */
const blank = { content: '', goods_id: 0, parts: [], msg_id: '' }

/**
 * Seed types other than the two in `types` become customer service. Ages in minutes turn into
 * times by the world's clock, and `parts` and `created_at` come after the spreads so that they
 * win.
 */
export const chats = seeded(chatSeeds, ({ id, user_id, type, company_id, doctor_id, messages }, world): Chat => ({
  id,
  user_id,
  partner: { type: types[type] ?? 'CUSTOMER_SERVECE', id: company_id ?? doctor_id ?? 0 },
  messages: messages.map(({ minutes_ago, ...message }) => ({
    ...blank,
    ...message,
    parts: ('parts' in message ? (message.parts as SystemPart[] | undefined) : undefined) ?? [],
    created_at: minutesAgo(world, minutes_ago),
  })),
}))

const service = { name: 'Lumivey客服', avatar: 'static/user/icon-logo.png', is_certify: 0 }

/** Name and picture of the other side; nothing when there is nobody to answer. */
export function partnerOf(world: World, { type, id }: Partner): { name: string; avatar: string; is_certify: number } | undefined {
  if (type === 'CUSTOMER_SERVECE') return service
  // A doctor's record already has these three fields and is returned whole; a clinic keeps its
  // picture under `logo` and needs mapping.
  if (type === 'DOCTOR') return doctors(world).find(id)
  const clinic = clinics(world).find(id)
  return clinic && { name: clinic.name, avatar: clinic.logo, is_certify: 0 }
}

const lastTime = ({ messages }: Chat) => messages.at(-1)?.created_at ?? 0

/** The latest first. */
export const chatsOf = (world: World, userId: number): Chat[] =>
  chats(world)
    .all.filter(({ user_id }) => user_id === userId)
    .toSorted((one, other) => lastTime(other) - lastTime(one))

/**
 * Someone else's chat looks just like one that doesn't exist.
 */
export function chatOf(world: World, userId: number, id: number): Chat | undefined {
  const chat = chats(world).find(id)
  return chat?.user_id === userId ? chat : undefined
}

/**
 * An existing chat comes back without a second greeting. The partner is taken as given;
 * `partnerOf` can tell beforehand whether there is one.
 */
export function openChat(world: World, userId: number, partner: Partner): Chat {
  const known = chatsOf(world, userId).find((chat) => chat.partner.type === partner.type && chat.partner.id === partner.id)
  if (known) return known
  const chat = chats(world).add({ user_id: userId, partner, messages: [] })
  addMessage(world, chat, { reply_type: byPartner, type: kind.text, content: greetings[partner.type] })
  return chat
}

const greetings = {
  COMPANY: '您好，欢迎咨询。想了解哪个项目，或者想约什么时间到院？',
  DOCTOR: '您好，请简单说说您的情况，我看到后会回复您。',
  CUSTOMER_SERVECE: '您好，我是Lumivey客服，请问有什么可以帮您？',
}

export type NewMessage = Pick<Message, 'reply_type' | 'type'> & Partial<Message>

export function addMessage(world: World, chat: Chat, message: NewMessage): Message {
  // What the caller passes overrides the defaults, even `created_at`. An earlier time would break
  // the oldest-first order, as the message always goes to the end.
  const added = { ...blank, is_read: 0, created_at: world.now(), ...message }
  chat.messages.push(added)
  return added
}

export const unreadIn = ({ messages }: Chat) => messages.filter(({ reply_type, is_read }) => reply_type !== byUser && !is_read).length

/** The user has seen everything in it. */
export function markRead({ messages }: Chat) {
  // The user's own messages are left out, because their `is_read` tells whether the partner has
  // read them.
  for (const message of messages) if (message.reply_type !== byUser) message.is_read = 1
}
