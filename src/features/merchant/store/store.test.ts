import { expect, it } from 'vitest'
import type { Store } from '@/api/types/shop'
import { openingHours, rowsOf, spanOf } from './hours'
import { fieldsOf, isSameStore } from './store'

const days = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'].map((name, index) => ({ value: index + 1, name }))

it.each([
  [[7, 2], '09:00 - 18:00', '周二,周日09:00 - 18:00'],
  [['7', '1', '2', '3', '4', '5', '6'], '09:00-18:00', '周一到周日09:00-18:00'],
])('names the days %j in their own order', (codes, timer, busStr) => {
  expect(openingHours(days, codes, timer)).toMatchObject({ busStr, business_star: '09:00', business_end: '18:00' })
})

it.each([
  ['09:00-09:01', '09:00 - 09:01'],
  ['08:45-09:05', '08:45 - 09:05'],
  ['09:00-09:00', undefined],
  ['23:00-00:30', undefined],
])('takes a span that ends after it begins, the same day: %s', (turned, span) => {
  expect(spanOf(rowsOf(turned))).toBe(span)
})

it('knows a shop that nothing was changed about', () => {
  const store = { name: '拾光', mobile: ['1', '2'], consumes: false, business_days: {}, facilities: { name: '' } } as unknown as Store
  const same = fieldsOf(store)
  expect(isSameStore(fieldsOf(store), { ...same, facilities: [9] })).toBe(true)
  expect(isSameStore({ ...same, consumes: [2, 1] }, { ...same, consumes: ['1', '2'] })).toBe(true)
  expect(isSameStore(same, { ...same, mobile: '2' })).toBe(false)
})
