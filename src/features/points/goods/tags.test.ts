import { expect, it } from 'vitest'
import type { PointsGoodsDetail } from '@/api/types/points'
import { tagsOf } from './tags'

const charged = { value: 0, name: '不包邮' }
const free = { value: 1, name: '包邮' }
const onDelivery = { key: 'DEPOSIT', name: '到付' }

it.each<[Partial<PointsGoodsDetail>, string[]]>([
  [{ shipping: free }, ['包邮']],
  [{ shipping: charged, freight: '12.00' }, ['运费￥12']],
  [{ shipping: charged, freight: '' }, []],
  [{ shipping: charged, freight: '12.00', freight_type: onDelivery }, ['到付']],
  [{ shipping: free, freight_type: onDelivery }, ['包邮', '到付']],
  [{ freight: '12.00' }, []],
  [{ exchange_type: { value: 2, name: '新人' }, shipping: free }, ['首单专享', '包邮']],
])('goods for Dewbit with %j are tagged %j', (change, tags) => {
  const goods: PointsGoodsDetail = {
    id: 1,
    name: '面膜',
    image_url: '',
    points: 100,
    desc: '',
    remark: '',
    freight: 0,
    exchange_type: { value: 1, name: '' },
    btnStyle: { value: 1, name: '' },
  }
  expect(tagsOf({ ...goods, ...change })).toEqual(tags)
})
