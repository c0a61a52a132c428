import { beforeEach, expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { Coupon } from '@/api/types/goods'
import { timeLeft } from './time-left'
import { useVouchers } from './use-vouchers'

const { couponDraw, msg } = vi.hoisted(() => ({ couponDraw: vi.fn(), msg: vi.fn() }))
vi.mock('@/api/goods', () => ({ couponDraw }))
vi.mock('@/runtime/feedback', () => ({ msg }))
beforeEach(() => vi.resetAllMocks())

it.each([
  [90_061, '1天1时1分1秒'],
  [86_400, '1天0时0分0秒'],
  [86_399, '23时59分59秒'],
  [0, '0时0分0秒'],
])('%i seconds are %s', (seconds, text) => expect(timeLeft(seconds)).toBe(text))

it.each([
  ['claimed', { data: { code: 0 } }, 1, 0, '优惠券领取成功！'],
  ['refused', { data: { code: 1, message: '这张优惠券已不能领取' } }, 1, 1, '这张优惠券已不能领取'],
  ['not claimed, for want of a network', undefined, 1, 1, '网络异常，请稍后再试'],
  ['claimed without an answer', undefined, 0, 0, '优惠券领取成功！'],
])('a coupon that is %s says so', async (_, reply, statusOnServer, status, told) => {
  const given = shallowRef<Coupon[]>([{ id: 4, coupon_id: 4, get_status: 1, name: '' }])
  const look = async () => (given.value = [{ ...given.value[0]!, get_status: statusOnServer }])
  const { coupons, getCoupon } = useVouchers(() => given.value, look)
  const shown: unknown[] = []
  couponDraw.mockImplementation(async () => {
    shown.push(coupons.value[0]!.get_status)
    return reply ?? Promise.reject(new Error('No answer'))
  })

  await getCoupon(coupons.value[0]!)
  expect([...shown, coupons.value[0]!.get_status]).toEqual([0, status])
  expect(msg).toHaveBeenCalledExactlyOnceWith(told)
})
