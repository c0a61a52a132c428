/*
 * Covers the sums that printSum formats and those it doesn't: a range stays as written, and
 * undefined gives a dash.
 */
import { expect, it } from 'vitest'
import { printSum } from './money'

it.each([
  [77.7, '77.70'],
  ['2480.00', '2480'],
  ['12,345.60', '12345.60'],
  ['3000-5000', '3000-5000'],
  [undefined, '—'],
])('prints %s as %s', (amount, text) => {
  expect(printSum(amount)).toBe(text)
})
