import { expect, it, vi } from 'vitest'
import { postTime } from './post-time'

it.each([
  ['Thu Mar 05 09:07:03 +0800 2020', '5分钟前'],
  ['2020-03-05T01:12:00Z', '刚刚'],
  ['刚刚', '刚刚'],
])('tells how long ago %s was', (text, told) => {
  vi.useFakeTimers({ now: Date.parse('2020-03-05T09:12:30+08:00') })
  expect(postTime(text)).toBe(told)
  vi.useRealTimers()
})
