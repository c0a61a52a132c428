import { expect, it } from 'vitest'
import { rangeFault } from './use-series-goods'

it.each([
  ['', '', undefined],
  ['100', '', '最高值不能为空'],
  ['', '100', '最低值不能为空'],
  ['100', '20', '最低值不能大于最高值'],
  // as texts, 9 comes after 1000
  ['9', '1000', undefined],
  ['50', '50', undefined],
])('says of a range from "%s" to "%s": %s', (least, most, fault) => expect(rangeFault(least, most)).toBe(fault))
