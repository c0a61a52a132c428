import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { noResult } from '@/shared/changes/answer'
import { award, useRaffle } from './use-raffle'

const { api, msg } = vi.hoisted(() => ({
  api: { lotteryDetail: vi.fn(), lotteryLotterys: vi.fn(), lotteryShareTimes: vi.fn() },
  msg: vi.fn(),
}))
vi.mock('@/api/lottery', () => api)
vi.mock('@/runtime/feedback', () => ({ msg }))
vi.mock('@/shared/time/wait', () => ({ wait: () => Promise.resolve() }))

const detail = (lottery_times: number) => ({ data: { code: 0, data: { lottery_times, lotterys: [{ id: 7 }, { id: 8 }, { id: 9 }] } } })
const won = (rid: number | string) => ({ data: { code: 0, data: { rid, award_type: award.goods, lave_times: 2, name: '真丝眼罩' } } })
const spin = vi.fn()

beforeEach(() => {
  vi.resetAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
  api.lotteryDetail.mockResolvedValue(detail(3))
})

async function opened() {
  const raffle = useRaffle(1)
  await vi.waitFor(() => expect(raffle.raffle.state).toBe('ready'))
  return raffle
}

it('spins to the prize that the server drew, and tells it when the wheel stands', async () => {
  api.lotteryLotterys.mockResolvedValue(won('9'))
  const { draw, finish, prizeShow, raffle } = await opened()
  await draw(spin)
  expect(spin).toHaveBeenCalledExactlyOnceWith(2)
  expect([prizeShow.value, raffle.data?.lottery_times]).toEqual([false, 3])
  finish()
  expect([prizeShow.value, raffle.data?.lottery_times]).toEqual([true, 2])
})

it('tells a prize that is not on the wheel without a spin', async () => {
  api.lotteryLotterys.mockResolvedValue(won(404))
  const { draw, prizeShow } = await opened()
  await draw(spin)
  expect(spin).toHaveBeenCalledExactlyOnceWith()
  expect(prizeShow.value).toBe(true)
})

it.each([
  ['that has ended', { code: 1, message: '活动已结束' }, true, undefined],
  ['that refuses', { code: 1, message: '请稍后再试' }, false, '请稍后再试'],
  ['for a lost session', { code: 401, message: '请先登录' }, false, ''],
])('sets the wheel free in a raffle %s', async (_case, data, isShown, words) => {
  api.lotteryLotterys.mockResolvedValue({ data })
  const { draw, prizeShow, isOver } = await opened()
  await draw(spin)
  expect(spin).toHaveBeenCalledExactlyOnceWith()
  expect([prizeShow.value, isOver.value]).toEqual([isShown, isShown])
  expect(msg.mock.calls[0]?.[0]).toBe(words)
})

it.each([
  [3, '网络异常，请稍后再试'],
  [2, '已抽奖，奖品请看中奖查询，积分请看明细'],
])('knows by the %i draws left whether a draw without an answer was made', async (left, words) => {
  api.lotteryLotterys.mockRejectedValue({})
  const { draw } = await opened()
  api.lotteryDetail.mockResolvedValue(detail(left))
  await draw(spin)
  expect(msg.mock.calls[0]?.[0]).toBe(words)
})

it('spends no second draw on one that nobody could be asked about', async () => {
  const { draw } = await opened()
  api.lotteryLotterys.mockRejectedValue({})
  api.lotteryDetail.mockRejectedValue({})
  await draw(spin)
  await draw(spin)
  api.lotteryDetail.mockResolvedValue(detail(2))
  await draw(spin)
  expect(msg.mock.calls.map(([words]) => words)).toEqual([noResult, noResult, '已抽奖，奖品请看中奖查询，积分请看明细'])
  expect([api.lotteryLotterys.mock.calls.length, spin.mock.calls]).toEqual([1, [[], [], []]])
})

it('offers the draw for sharing again to whoever taps the wheel without draws', async () => {
  api.lotteryDetail.mockResolvedValue(detail(0))
  api.lotteryLotterys.mockResolvedValue({ data: { code: 1, message: '次数已用完' } })
  const { draw, prizeShow, prizeInfo, thankForSharing, raffle } = await opened()
  await draw(spin)
  expect([prizeShow.value, prizeInfo.value?.award_type]).toEqual([true, award.noDraws])

  api.lotteryShareTimes.mockRejectedValue({})
  api.lotteryDetail.mockResolvedValue(detail(1))
  await thankForSharing()
  expect([prizeShow.value, raffle.data?.lottery_times]).toEqual([false, 1])
})
