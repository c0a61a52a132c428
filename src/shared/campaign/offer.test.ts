import { expect, it } from 'vitest'
import type { GroupGoods } from '@/api/types/campaign'
import { groupOffer } from './offer'

const goods: GroupGoods = {
  id: 1,
  goods_name: '四人团',
  groupon_price: '588',
  sale_price: '780',
  reserve_price: '60',
  groupon_count: 3,
  status: 1,
  expire_time: 60,
  if_buy: 0,
}

it.each<[Partial<GroupGoods>, object]>([
  [{}, { left: 60, open: true, oldPrice: '780' }],
  [{ if_buy: 1 }, { left: 60, open: false }],
  [{ status: 2 }, { left: undefined, open: false }],
  [{ expire_time: -1 }, { left: null, open: true }],
  [{ reserve_price: '' }, { oldPrice: undefined }],
  [{}, { state: '立即购买' }],
  [{ btn_show: '我要开团' }, { state: '我要开团' }],
  [{ if_buy: 1 }, { state: undefined }],
])('a group buy with %j shows %j', (change, shown) => expect(groupOffer({ ...goods, ...change })).toMatchObject(shown))
