import { expect, it } from 'vitest'
import { parseAddress } from '@/runtime/query'
import { webAddress } from './web-address'

const opened = (query: string) => webAddress(parseAddress(`/pages/web-page/web-page?${query}`).query)

it.each([
  ['webUrl=https://lumivey.com/a?b=1&c=2&title=活动', 'https://lumivey.com/a?b=1&c=2'],
  [`webUrl=${encodeURIComponent('https://lumivey.com/a?b=1&c=2')}&title=`, 'https://lumivey.com/a?b=1&c=2'],
  ['webUrl=://lumivey.com/a&title=活动', 'https://lumivey.com/a'],
  ['webUrl=javascript:alert(1)&title=', undefined],
  ['webUrl=/pages/index/index&title=', undefined],
  ['title=活动', undefined],
])('reads the address out of "%s"', (query, address) => {
  expect(opened(query)).toBe(address)
})
