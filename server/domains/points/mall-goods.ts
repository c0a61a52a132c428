import type { PointsGoods, PointsGoodsDetail } from '@/api/types/points'
import points from '../../content/points.json' with { type: 'json' }
import { dewbitOf } from '../../records/dewbit'
import type { Reader } from '../../records/reader'
import { seeded } from '../../records/table'

type Seed = (typeof points.mall.goods)[number]

/** What Dewbit buy. */
export interface MallGoods extends Omit<Seed, 'post' | 'picture'> {
  /** "free"; "collect": the person pays the carrier; "fixed": `freight` does, also on delivery. */
  post: string
  /** Paths under the image base, the main one first. */
  gallery: string[]
}

export const mallGoods = seeded(points.mall.goods, ({ picture, ...seed }): MallGoods => ({ ...seed, gallery: [`${picture}.jpg`] }))

export const series = points.mall.series

const choice = (value: number, name: string) => ({ value, name })

/** As every list and grid shows it. */
export const mallRow = ({ id, name, points, post, stock, gallery }: MallGoods): PointsGoods => ({
  id,
  name,
  points,
  image_url: gallery[0] ?? '',
  shipping: post === 'free' ? choice(1, '包邮') : choice(0, '不包邮'),
  freight_type: post === 'collect' ? { key: 'DEPOSIT', name: '到付' } : { key: 'PREPAID', name: '预付' },
  zero_sku: choice(Number(stock > 0), stock > 0 ? '有货' : '抢光'),
})

export const mallDetail = ({ world, userId }: Reader, goods: MallGoods): PointsGoodsDetail => ({
  ...mallRow(goods),
  gallery: goods.gallery,
  desc: goods.desc,
  remark: goods.remark,
  freight: goods.freight,
  exchange_type: goods.for_newcomers ? choice(2, '首单专享') : choice(1, '所有会员'),
  // A guest gets to log in before anything is counted
  btnStyle: !userId || dewbitOf(world, userId) >= goods.points ? choice(1, '立即兑换') : choice(2, 'Dewbit不足'),
})
