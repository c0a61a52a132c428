import { expect, it } from 'vitest'
import { paragraphsOf } from './paragraphs'

it.each([
  ['ends with a line', '一二三。\n\n四五六。七', 8, ['一二三。', '四五六。七']],
  ['ends with a sentence', '一二三。四五六七八', 6, ['一二三。', '四五六七八']],
  ['keeps a quotation whole', '他说“好。”然后走了', 7, ['他说“好。”', '然后走了']],
  ['cuts no emoji', '一二三😀四', 4, ['一二三', '😀四']],
  ['leaves a text alone that fits', '一二三\n四', 5, ['一二三\n四']],
])('%s', (_, text, longest, pieces) => {
  expect(paragraphsOf(text, longest)).toEqual(pieces)
})
