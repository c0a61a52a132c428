import { expect, it } from 'vitest'
import { firstFault } from '@/shared/forms/use-faults'
import { buyerRules } from './buyer'

const buyer = { groupName: '林晓禾', groupPhone: '13800138001', groupAddress: '福建厦门' }

it.each([
  [{}, undefined],
  [{ groupName: '', groupPhone: '' }, '请填写姓名'],
  [{ groupName: '  ' }, '请填写姓名'],
  [{ groupPhone: '' }, '手机号不能为空'],
  [{ groupPhone: '1380013800' }, '手机号格式有误'],
  [{ groupPhone: '12800138001', groupAddress: '' }, '手机号格式有误'],
  [{ groupAddress: '' }, '请填写收货地址'],
])('an order with %j says %j', (change, words) => expect(firstFault({ ...buyer, ...change }, buyerRules)?.[1]).toBe(words))
