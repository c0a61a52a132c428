import { expect, it } from 'vitest'
import { dateText } from '@/shared/time/dates'
import { periodFault, stateText } from './shop-order'

const now = new Date(2026, 4, 20, 12, 0, 0).getTime()
const ago = (seconds: number) => {
  const time = new Date(now - seconds * 1000)
  return `${dateText(time)} ${time.toTimeString().slice(0, 8)}`
}

it.each([
  [0, 0, '剩余付款时间00分钟'],
  [0, 125, '剩余付款时间57分钟'],
  [0, 3570, '剩余付款时间00分钟'],
  [0, 3600, '超时未支付'],
  [3, 10, '待使用'],
])('an order in state %i that is %i seconds old says %s', (value, seconds, text) => {
  expect(stateText({ order_status: { value, name: value ? '待使用' : '待付款' }, created_at: ago(seconds) }, now)).toBe(text)
})

it.each([
  ['', '', ''],
  ['2026-05-01', '2026-05-01', ''],
  ['2026-05-01', '', '下单结束时间不能为空'],
  ['', '2026-05-01', '下单开始时间不能为空'],
  ['2026-05-02', '2026-05-01', '下单开始时间不能大于结束时间'],
])('from "%s" to "%s": "%s"', (start, end, fault) => {
  expect(periodFault('下单', start, end)).toBe(fault)
})
