/*
 * Checks how a price splits into deposit and balance, and which SKU is shown first.
 */
import { expect, it } from 'vitest'
import type { Sku } from '@/api/types/goods'
import { printCents } from '@/shared/money/money'
import { balanceOf, depositOf, mainSku } from './sku'

const sku = (fields: Partial<Sku> = {}): Sku => ({ id: 1, sku: '单次体验', is_main: 1, sale_num: 0, sale_price: '680.00', image_url: '', ...fields })

it.each([
  ['2980.00', { a: 500 }, '500', '2480'],
  ['2550.05', { a: '70.00' }, '70', '2480.05'],
  [680, undefined, '0', '680'],
  ['19.99', undefined, '0', '19.99'],
  ['680.00', { a: '' }, '0', '680'],
])('a price of %s with the deposit %o', (sale_price, reserve_price, deposit, balance) => {
  // 2550.05 less 70.00 leaves 2480.05. A missing or empty deposit counts as 0, which leaves the
  // whole price to pay.
  const priced = sku({ sale_price, reserve_price })
  expect([printCents(depositOf(priced)), printCents(balanceOf(priced))]).toEqual([deposit, balance])
})

it('shows the last of several main SKUs, and the first when none is', () => {
  const skus = (...mains: (number | string)[]) => mains.map((is_main, id) => sku({ id, is_main }))
  // The ids are positions, so of the main ones at 1 and 2 the later wins.
  expect(mainSku(skus(0, '1', 1, 0))?.id).toBe(2)
  expect(mainSku(skus(0, 0))?.id).toBe(0)
  expect(mainSku([])).toBeUndefined()
})
