import { expect, it } from 'vitest'
import { amountFault, cardText, isWrongPassword, sentAmount, wholeAmount } from './amount'

it.each([
  ['0.99', '500.00', '提现金额必须大于1元'],
  ['1', '500.00', undefined],
  ['500', '500.00', undefined],
  ['500.01', '500.00', '提现金额超出可提现金额'],
  ['.', '500.00', '提现金额必须大于1元'],
  ['1100', '1020.10', '提现金额超出可提现金额'],
  ['1', undefined, undefined],
  ['1100', '12,345.60', undefined],
])('takes out %s of %s: %s', (typed, available, fault) => {
  expect(amountFault(typed, available)).toBe(fault)
})

it('sends an amount without what was typed by mistake', () => {
  expect(['100', '12.50', '0100.', '0.5'].map(sentAmount)).toEqual(['100', '12.50', '100', '0.5'])
})

it.each([
  [321.5, '321.50'],
  ['12,345.60', '12345.60'],
  ['500.00', '500'],
  [undefined, ''],
])('takes out all of %s as %s', (available, typed) => expect(wholeAmount(available)).toBe(typed))

it('names the card by its last digits', () => {
  expect(cardText('鹭岛银行(6621)')).toBe('鹭岛银行(尾号6621)')
  expect(cardText('鹭岛银行')).toBe('鹭岛银行')
})

it('takes no other refusal for a wrong password', () => {
  expect(['', '交易密码错误', '密码不正确！'].every(isWrongPassword)).toBe(true)
  expect(['交易密码错误次数过多，请10分钟后再试', '提现金额超出可提现金额', '请先设置交易密码'].some(isWrongPassword)).toBe(false)
})
