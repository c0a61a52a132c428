import { expect, it } from 'vitest'
import type { FlashSaleGoods } from '@/api/types/campaign'
import { flashOffer } from './offer'

const goods = {
  id: 301,
  name: '深层清洁',
  seckill_price: '69',
  sale_price: '198',
  reserve_price: '15',
  btn_text: '立即抢购',
  can_buy: 1,
  seckillInfo: { start_time: 0, end_time: 60 },
} as FlashSaleGoods

it.each<[Partial<FlashSaleGoods>, object]>([
  [{}, { left: 60, open: true, oldPrice: '198' }],
  [{ seckillInfo: { start_time: 9, end_time: 60 } }, { left: undefined }],
  [{ seckillInfo: { start_time: 0, end_time: 0 } }, { left: undefined }],
  [{ seckillInfo: undefined }, { left: undefined }],
  [{ can_buy: 0 }, { open: false }],
  [{ can_buy: 2 }, { open: undefined }],
  [{ btn_text: '' }, { open: true, state: '立即购买' }],
  [
    { btn_text: '', can_buy: 0 },
    { open: false, state: undefined },
  ],
  [{ reserve_price: '' }, { oldPrice: undefined }],
])('flash-sale goods with %j show %j', (change, shown) => expect(flashOffer({ ...goods, ...change })).toMatchObject(shown))
