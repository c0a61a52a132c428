import { expect, it } from 'vitest'
import { customerOf, periodFault } from './shop-order'

it.each([
  ['', '', ''],
  ['2026-05-01', '2026-05-01', ''],
  ['2026-05-01', '', '下单结束时间不能为空'],
  ['', '2026-05-01', '下单开始时间不能为空'],
  ['2026-05-02', '2026-05-01', '下单开始时间不能大于结束时间'],
])('from "%s" to "%s": "%s"', (start, end, fault) => {
  expect(periodFault('下单', start, end)).toBe(fault)
})

it.each([
  ['小满', '138****8001', '小满（138****8001）'],
  ['小满', '', '小满'],
  ['', '138****8001', '138****8001'],
  ['', '', ''],
])('names a customer "%s" with the number "%s": "%s"', (users_name, user_mobile, text) => expect(customerOf({ users_name, user_mobile })).toBe(text))
