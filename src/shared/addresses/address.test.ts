/*
 * Checks the address form's rules, the draft it starts from and the test for text worth keeping.
 * Each case of the rules changes one complete address and names the first message expected, or
 * none.
 */
import { expect, it } from 'vitest'
import { firstFault } from '@/shared/forms/use-faults'
import { addressRules, hasText, newAddress, draftOf } from './address'

/**
 * The short number passes: the rules have no pattern for `receiver_mobile`.
 */
const complete = { ...newAddress(), receiver_name: '林小满', receiver_mobile: '138', region: '福建省/厦门市/思明区', address: '1 号' }

it.each([
  [{}, undefined],
  [{ receiver_name: '', receiver_mobile: '' }, '请填写姓名'],
  [{ receiver_name: 'Lin' }, '请填写正确的收货人，不包含特殊符号'],
  [{ receiver_name: '林 小满' }, '请填写正确的收货人，不包含特殊符号'],
  [{ receiver_name: '林《小满》' }, '请填写正确的收货人，不包含特殊符号'],
  [{ receiver_mobile: '', region: '' }, '请填写手机号码'],
  [{ region: '', address: '' }, '请选择省、市、区、街道'],
  [{ address: '' }, '请填写正确的详细地址'],
])('%o: "%s"', (change, fault) => {
  expect(firstFault({ ...complete, ...change }, addressRules)?.[1]).toBe(fault)
})

it('the form begins with the fields that it sends, whatever else the server said of the entry', () => {
  const record = { ...complete, id: 7, is_default: 1 }
  // `user_id` is dropped because `draftOf` copies only the fields that a new address has.
  expect(draftOf({ ...record, user_id: 1 } as typeof record)).toEqual(record)
  expect(draftOf()).toEqual(newAddress())
})

it('one field is enough to ask before leaving', () => {
  // A new address already holds `from_id` 3 and `is_default` 0; neither counts as text.
  expect(hasText(newAddress())).toBe(false)
  expect(hasText({ ...newAddress(), region: '福建省/厦门市/思明区' })).toBe(true)
})
