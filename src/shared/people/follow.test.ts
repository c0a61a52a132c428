import { beforeEach, expect, it, vi } from 'vitest'
import { msg } from '@/runtime/feedback'
import { useFollow, type Followed } from './follow'

const server = vi.hoisted(() => ({ follow: vi.fn(), clinic: vi.fn() }))
vi.mock('@/api/article', () => ({ addOrCancelFocu: server.follow }))
vi.mock('@/api/hospital', () => ({ companyInfo: server.clinic }))
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))

const lost = 'lost'
beforeEach(() => void vi.mocked(msg).mockClear())

/** `answers` to the requests, `seen` on the clinic's page afterwards. */
it.each<[string, Followed, unknown[], unknown, Followed | undefined, number]>([
  ['followed', 1, [{ data: 1 }], 1, 1, 1],
  ['followed, as the button said, although it already was', 1, [{ data: 0 }, { data: 1 }], 1, 1, 2],
  ['no longer followed, as the button said, although it was not', 0, [{ data: 1 }, { data: 0 }], 0, 0, 2],
  ['followed, and only the answer got lost', 1, [lost], 1, 1, 1],
  ['not followed when nothing arrived', 1, [lost], 0, undefined, 1],
  ['unknown while nobody answers', 1, [lost], lost, undefined, 1],
  ['left alone when the server refuses', 1, [{ code: 1, message: '操作太频繁' }], 0, undefined, 1],
])('an account is %s', async (_, wanted, answers, seen, told, requests) => {
  const answer = async (body: unknown) => (body === lost ? Promise.reject({}) : { data: body })
  server.follow.mockReset().mockImplementation(() => answer(answers.shift()))
  server.clinic.mockReset().mockImplementation(() => answer(seen === lost ? lost : { data: { is_follow: seen } }))
  const changed = vi.fn()
  await useFollow(changed).run({ id: 3, type: 1 }, wanted)
  expect([changed.mock.lastCall?.[0], server.follow.mock.calls.length, vi.mocked(msg).mock.calls.length]).toEqual([told, requests, told === undefined ? 1 : 0])
})
