import { expect, it } from 'vitest'
import { halfWidth, typed } from './typed'

it.each([
  ['6222 0213-8890', { digits: 12 }, '622202138890'],
  ['20245', { digits: 3 }, '202'],
  ['12.345', { decimal: true }, '12.34'],
  ['12.3.4', { decimal: true }, '12.3'],
  ['.5', { decimal: true }, '.5'],
  ['¥1,280.', { decimal: true }, '1280.'],
  ['１2。５', { decimal: true }, '12.5'],
  ['１３8', { digits: 11 }, '138'],
  [' 林 小满 1', {}, ' 林 小满 1'],
  ['光子\n嫩肤', { oneLine: true }, '光子嫩肤'],
  ['小满😀', { max: 3 }, '小满'],
  ['３５０１０４１９９００１０１００１Ｘ', { max: 18, read: halfWidth }, '35010419900101001X'],
])('of "%s" a field %o keeps "%s"', (text, takes, kept) => {
  expect(typed(text, takes)).toBe(kept)
})

it.each([
  ['a digit too many', '13800138001', '138700138001', { digits: 11 }, '13800138001'],
  ['a third cent', '12.34', '12.534', { decimal: true }, '12.34'],
  ['a second point', '12.5', '1.2.5', { decimal: true }, '12.5'],
  ['words for which half the room is left', '李明路8号', '李明小满路8号', { max: 6 }, '李明小路8号'],
  ['an emoji beside its like', '满😀', '满😁😀', { max: 4 }, '满😀'],
  ['nothing, in a text that always was too long', '福州市鼓楼区', '福州鼓楼区', { max: 3 }, '福州鼓楼区'],
])('leaves out %s, and what stood there stays', (_, before, now, takes, kept) => {
  expect(typed(now, takes, before)).toBe(kept)
})
