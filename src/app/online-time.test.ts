import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { emit } from '@/runtime/hooks'
import type { OpenPage } from '@/runtime/stack'
import { useSession } from '@/store/session'
import { countOnlineTime } from './online-time'

const page: OpenPage = {
  id: 1,
  path: '/pages/user/user',
  query: {},
  handed: {},
  givenBack: {},
  memory: {},
  route: { path: '/pages/user/user', component: vi.fn() },
  window: { titleNView: {} },
  listeners: new Map(),
  instance: null,
  scroller: null,
}
const hooks = { show: () => emit(page, 'show'), hide: () => emit(page, 'hide') }
const report = vi.hoisted(() => vi.fn())

vi.mock('@/runtime/navigation', () => ({ topRoute: () => 'pages/user/user' }))
vi.mock('@/api/home', () => ({ userOnline: report }))

beforeEach(() => {
  vi.useFakeTimers({ now: 1_800_000_000_000 })
  setActivePinia(createPinia())
  report.mockReset().mockResolvedValue({ data: { code: 0 } })
  page.listeners.clear()
  countOnlineTime(page)
})

it('reports soon after a show and then every five minutes, with the seconds since the last report', async () => {
  useSession().hasLogin = true
  hooks.show()
  await vi.advanceTimersByTimeAsync(500)
  expect(report).toHaveBeenLastCalledWith({ url: 'pages/user/user', online_length: 1 })
  await vi.advanceTimersByTimeAsync(300_000)
  expect(report).toHaveBeenLastCalledWith({ url: 'pages/user/user', online_length: 300 })
})

it('says nothing of a guest', async () => {
  hooks.show()
  await vi.advanceTimersByTimeAsync(301_000)
  expect(report).not.toHaveBeenCalled()
})

it.each([
  ['was accepted after the page was hidden', 600, { code: 0 }],
  ['left only after the page was hidden', 100, { code: 0 }],
  ['was refused', 1000, { code: 1 }],
])('counts no further when the report %s', async (_, hiddenAfter, answer) => {
  report.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 300, { data: answer })))
  useSession().hasLogin = true
  hooks.show()
  await vi.advanceTimersByTimeAsync(hiddenAfter)
  if (answer.code === 0) hooks.hide()
  await vi.advanceTimersByTimeAsync(700_000)
  expect(report).toHaveBeenCalledTimes(1)
})
