import { expect, it } from 'vitest'
import { periodFault } from './shop-order'

it.each([
  ['', '', ''],
  ['2026-05-01', '2026-05-01', ''],
  ['2026-05-01', '', '下单结束时间不能为空'],
  ['', '2026-05-01', '下单开始时间不能为空'],
  ['2026-05-02', '2026-05-01', '下单开始时间不能大于结束时间'],
])('from "%s" to "%s": "%s"', (start, end, fault) => {
  expect(periodFault('下单', start, end)).toBe(fault)
})
