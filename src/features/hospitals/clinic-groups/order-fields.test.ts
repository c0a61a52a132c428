import { expect, it } from 'vitest'
import type { GroupGoodsRecord } from '@/shared/campaign/group-goods'
import { orderFields } from './order-fields'

const goods: GroupGoodsRecord = {
  from: 1,
  id: 202,
  group_id: 0,
  groupName: '林小满',
  groupPhone: '13800138001',
  groupAddress: '',
  province_code: '350000',
  city_code: '350200',
  district_code: '350203',
  addressDetail: '云帆路 9 号',
  receiver_id: '',
}
const always = {
  from: 1,
  id: 202,
  name: '林小满',
  mobile: '13800138001',
  city: '',
  province_id: '350000',
  city_id: '350200',
  area_id: '350203',
  address: '云帆路 9 号',
}

it.each([
  ['a new group, by WeChat', goods, 1, false, { ...always, pay_type: 2, group_id: 0, head_id: 0, receiver_id: 0 }],
  ['a new group, by Alipay', { ...goods, receiver_id: 7 }, 2, false, { ...always, pay_type: 1, group_id: 0, head_id: 0, uid: '', receiver_id: 7 }],
  ['another one’s group', { ...goods, group_id: 57 }, 1, true, { ...always, pay_type: 2, group_id: 57, receiver_id: '' }],
] as const)('an order for %s', (_, chosen, type, joins, fields) => expect(orderFields(chosen, type, joins)).toEqual(fields))
