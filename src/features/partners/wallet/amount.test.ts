import { expect, it } from 'vitest'
import { amountFault, cardText } from './amount'

it.each([
  ['0.99', '500.00', '提现金额必须大于1元'],
  ['1', '500.00', undefined],
  ['500', '500.00', undefined],
  ['500.01', '500.00', '提现金额超出可提现金额'],
  ['.', '500.00', '提现金额必须大于1元'],
  ['1100', '1020.10', '提现金额超出可提现金额'],
])('takes out %s of %s: %s', (typed, available, fault) => {
  expect(amountFault(typed, available)).toBe(fault)
})

it('names the card by its last digits', () => {
  expect(cardText('鹭岛银行(6621)')).toBe('鹭岛银行(尾号6621)')
  expect(cardText('鹭岛银行')).toBe('鹭岛银行')
})
