import { expect, it } from 'vitest'
import type { ChatMessage } from '@/api/types/message'
import { timeOf } from '@/shared/time/dates'
import { catchUp, olderThan } from './catch-up'

const at = (minute: number) => `2026-05-20 10:${String(minute).padStart(2, '0')}:00`
const seconds = (minute: number) => timeOf(at(minute)) / 1000

/** "a5": in the history since 10:05. "A5": the same, by this user. "a": came by the socket; "a!": since the history was asked. "A7?": sent at 10:07, nothing heard since. */
function message(text: string): ChatMessage {
  const [, word = '', minute, sign] = /^(\D+?)(\d*)([?!]?)$/.exec(text)!
  const isOwn = word !== word.toLowerCase()
  return {
    type: { value: 1 },
    reply_type: { value: isOwn ? 1 : 2 },
    is_read: { value: 0 },
    msg_info: word,
    ...(sign === '?' ? { msg_id: seconds(Number(minute)), is_send: 2 } : minute && { created_at: at(Number(minute)) }),
  }
}
const list = (texts: string) => texts.split(' ').filter(Boolean).map(message)
const print = (messages: ChatMessage[]) => messages.map(({ msg_info, is_send }) => `${String(msg_info)}${is_send === 2 ? '?' : ''}`).join(' ')

it.each([
  ['takes the first page', '', 'a1 b2', 'a b'],
  ['puts it before what came meanwhile', 'c!', 'a1 b2', 'a b c'],
  ['adds what was missed', 'a1 b2 c3', 'b2 c3 d4 e5', 'a b c d e'],
  ['knows what the socket brought', 'a1 b2 c d!', 'b2 c3 d4', 'a b c d'],
  ['adds what was missed between', 'a1 b2 d', 'b2 c3 d4', 'a b c d'],
  ['finds an own message that arrived after all', 'a1 B7?', 'a1 B7 c8', 'a B c'],
  ['keeps one that never arrived behind the rest', 'a1 B7?', 'a1 c8', 'a c B?'],
  ['tells it from an older one with the same words', 'B7?', 'B1 c2', 'B c B?'],
  ['tells two with the same words apart', 'a1 B7? B8?', 'a1 B7', 'a B B?'],
  ['begins anew when too much was missed', 'a1 b2 C3?', 'x5 y6 z7', 'x y z C?'],
  ['also when something among it was said before', 'a1 b2 c', 'x5 c6 y7', 'x c y'],
  ['also when the first of it was', 'a1 b2 c', 'c5 x6 y7', 'c x y'],
  ['takes the history’s word for what the socket brought differently', 'a1 b', 'a1 b*2', 'a b*'],
])('%s', (_, shown, latest, expected) => {
  const before = list(shown)
  const came = shown.split(' ').map((text) => text.endsWith('!'))
  expect(print(catchUp(before, list(latest), new Set(before.filter((_message, index) => !came[index]))))).toBe(expected)
})

it.each([
  ['without what moved onto it', 'b2 c3 d4 e', 'a1 b2 c3', 'a'],
  ['without what was missed below', 'b2 c3', 'x5 y6', ''],
])('takes a page of the history %s', (_, shown, page, expected) => {
  expect(print(olderThan(list(shown), list(page)))).toBe(expected)
})
