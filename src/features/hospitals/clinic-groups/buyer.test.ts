import { expect, it } from 'vitest'
import { newAddress } from '@/shared/addresses/address'
import { firstFault } from '@/shared/forms/use-faults'
import { buyerRules } from './buyer'

const complete = { ...newAddress(), receiver_name: '林小满', receiver_mobile: '13800138001', province_code: '350000', address: '1 号' }

it.each([
  [{}, undefined],
  [{ receiver_name: '', receiver_mobile: '' }, '请填写姓名'],
  [{ receiver_mobile: '' }, '手机号不能为空'],
  [{ receiver_mobile: '12800138001', province_code: '' }, '手机号格式有误'],
  [{ province_code: '', address: '' }, '请选择地区'],
  [{ address: '' }, '请填写详细地址'],
])('an order with %j says %j', (change, words) => expect(firstFault({ ...complete, ...change }, buyerRules)?.[1]).toBe(words))
