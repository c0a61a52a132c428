import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { toast } from '@/runtime/feedback'
import { usePoster, type PosterReply } from './use-poster'

vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown: ref(true) }) }))

const drawn = { data: { code: 0, data: { file: 'poster/1.svg' } } } as PosterReply
const refused = { data: { code: 1, data: null } } as unknown as PosterReply

const ask = vi.fn<() => Promise<PosterReply>>()
const opened = () => {
  const scope = effectScope()
  return { ...scope.run(() => usePoster(ask))!, close: () => scope.stop() }
}
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

beforeEach(() => {
  vi.useFakeTimers()
  toast.value = undefined
  ask.mockReset().mockRejectedValue(new Error('no answer'))
})
afterEach(() => vi.useRealTimers())

it('asks again after five seconds each, until the poster is there', async () => {
  ask.mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error()).mockResolvedValue(drawn)
  const { state, shareImage } = opened()
  await pass(9)
  expect([ask.mock.calls.length, state.value]).toEqual([2, 'loading'])
  await pass(1)
  expect([ask.mock.calls.length, state.value, toast.value]).toEqual([3, 'ready', undefined])
  expect(shareImage.value).toMatch(/\/image\/poster\/1\.svg$/)
})

it('gives up after seven requests and says so; a tap begins anew', async () => {
  const { state, load } = opened()
  await pass(29)
  expect([ask.mock.calls.length, state.value]).toEqual([6, 'loading'])
  await pass(1)
  expect([ask.mock.calls.length, state.value, toast.value?.title]).toEqual([7, 'failed', '获取图片失败'])
  ask.mockResolvedValue(drawn)
  await load()
  expect(state.value).toBe('ready')
})

it('takes a refusal for an answer', async () => {
  ask.mockResolvedValue(refused)
  const { state } = opened()
  await pass(60)
  expect([ask.mock.calls.length, state.value]).toEqual([1, 'failed'])
})

it('stops when the page closes', async () => {
  const { close } = opened()
  await pass(1)
  close()
  await pass(60)
  expect([ask.mock.calls.length, toast.value]).toEqual([1, undefined])
})
