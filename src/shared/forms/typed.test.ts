import { expect, it } from 'vitest'
import { typed } from './typed'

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
])('of "%s" a field %o keeps "%s"', (text, takes, kept) => {
  expect(typed(text, takes)).toBe(kept)
})
