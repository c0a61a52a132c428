import { expect, it } from 'vitest'
import type { ChatMessage } from '@/api/types/message'
import { timeOf } from '@/shared/time/dates'
import { withTimes } from './message-times'

const now = timeOf('2026-05-20 20:00:00') / 1000

const message = (time?: string | number): ChatMessage => ({
  type: { value: 1 },
  reply_type: { value: 2 },
  is_read: { value: 0 },
  msg_info: '',
  ...(typeof time === 'string' && { created_at: time }),
  ...(time !== undefined && { updated_at: time }),
})

const headings = (times: (string | number | undefined)[], fresh = new WeakSet<ChatMessage>()) =>
  withTimes(times.map(message), now, fresh).map(({ heading }) => heading)

it('writes the whole time of old messages, and the clock alone for those of today', () => {
  expect(headings(['2026-05-19 22:00:00', '2026-05-20 07:00:00', '2026-05-20 17:00:00', '2026-05-20 17:02:00', '2026-05-20 17:30:00'])).toEqual([
    '2026-05-19 22:00:00',
    '2026-05-20 07:00:00',
    '17:00:00',
    '',
    '17:30:00',
  ])
})

it('parts off what was written in the last two hours, own messages too', () => {
  const divider = '— 以下为新消息 —'
  expect(headings(['2026-05-20 17:00:00', '2026-05-20 18:30:00', '2026-05-20 19:00:00', undefined])).toEqual(['17:00:00', divider, '', ''])
  expect(headings(['2026-05-20 17:00:00', now])).toEqual(['17:00:00', divider])
})

it('takes the time of writing where no other is known', () => {
  expect(withTimes([{ ...message(), created_at: '2026-05-19 22:00:00' }], now, new WeakSet())[0]).toMatchObject({ heading: '2026-05-19 22:00:00' })
})

it('keeps new messages new while the page stays open', () => {
  const fresh = new WeakSet<ChatMessage>()
  const messages = [message('2026-05-20 18:30:00')]
  withTimes(messages, now, fresh)
  expect(withTimes(messages, now + 3600, fresh)[0]).toMatchObject({ in_hours: 1, heading: '' })
})
