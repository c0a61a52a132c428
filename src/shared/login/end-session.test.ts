import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useSession } from '@/store/session'
import { endSession } from './end-session'

const logout = vi.hoisted(() => vi.fn())
vi.mock('@/api/login', () => ({ logout }))
vi.mock('@/runtime/feedback', () => ({ msg: () => {}, withLoading: (work: () => Promise<unknown>) => work() }))
vi.mock('@/runtime/navigation', () => ({}))
vi.mock('@/runtime/page', () => ({}))

beforeEach(() => {
  setActivePinia(createPinia())
  useSession().setToken({ access_token: 'a' })
})

it.each([
  ['agrees', async () => ({ statusCode: 200, data: { code: 0 } }), true],
  ['does not know the session any more', async () => ({ statusCode: 200, data: { code: 401 } }), true],
  ['says so with an HTTP status', () => Promise.reject({ statusCode: 401, data: { code: 401 } }), true],
  ['refuses', async () => ({ statusCode: 200, data: { code: 1 } }), false],
  ['does not answer', () => Promise.reject({ data: undefined }), false],
])('ends the session or keeps it when the server %s', async (_, reply, ends) => {
  logout.mockImplementation(reply)
  const leave = vi.fn()
  expect(await endSession(leave)).toBe(ends)
  expect(useSession().hasLogin).toBe(!ends)
  expect(leave).toHaveBeenCalledTimes(ends ? 1 : 0)
})
