import { reactive, ref } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import { useTaking } from './use-taking'

const { api, msg } = vi.hoisted(() => ({ api: { giftpackageGetall: vi.fn() }, msg: vi.fn() }))
vi.mock('@/api/gift-pack', () => api)
vi.mock('@/runtime/feedback', () => ({ msg, withLoading: vi.fn() }))
vi.mock('@/runtime/navigation', () => ({ switchTab: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown: ref(true) }) }))
vi.mock('@/shared/time/wait', () => ({ wait: async () => {} }))

const packWith = (before: number, after: number) => {
  const holds = (get_status: number) => ({ coupons: [{ get_status }] as never[] })
  const pack = reactive({ data: holds(before), state: 'ready' as const, load: async () => void (pack.data = holds(after)) })
  return pack
}

beforeEach(() => vi.resetAllMocks())

it('is taken before anybody taps, where everything was claimed before', () => {
  expect(useTaking(1, packWith(0, 0)).isTaken.value).toBe(true)
})

it.each([
  [0, '领取成功'],
  [1, '网络异常，请稍后再试'],
])('tells by the pack, whose coupons then say %i, what became of a lost answer', async (after, words) => {
  api.giftpackageGetall.mockRejectedValue({})
  await useTaking(1, packWith(1, after)).toGet()
  expect(msg.mock.calls[0]?.[0]).toBe(words)
})
