import type { World } from '../world'
import { flashSales, inFlashSale, type FlashGoods } from './flash-sale'
import { cents } from './money'
import { clinicOffers, type Offer } from './offers'
import { orderKind } from './orders'
import { minute } from './times'

/** What a flash sale's order has besides. */
interface FlashPurchase {
  seckill_id: number
  /** When the sale began: the same goods come back in later ones. */
  sale_at: number
}

/** Whoever pays first gets the pieces: an order alone keeps none. */
export const flashOrders = orderKind<FlashPurchase>({
  name: 'flash',
  paid(world, { seckill_id, sale_at, user_id }) {
    const goods = inFlashSale(world, seckill_id)?.goods
    return goods && noneFor(world, sale_at, goods, user_id)
  },
  seeds: (world) =>
    purchases.flatMap(({ hours_ago, ...seed }) => {
      const goods = inFlashSale(world, seed.seckill_id)?.goods
      const offer = goods && flashOffer(world, goods)
      const created_at = world.startedAt - hours_ago * 60 * minute
      return offer ? { ...seed, sale_at: 0, offer, phone: '13800138001', created_at, taken_at: created_at + minute } : []
    }),
})

/** Why somebody can't have a piece now; empty when nothing is in the way. */
export function soldOutFor(world: World, id: number, userId: number): string {
  const { current, next } = flashSales(world)
  const goods = current.goods.find((one) => one.id === id)
  if (goods) return noneFor(world, current.starts_at, goods, userId)
  return next.goods.some((one) => one.id === id) ? '秒杀还没有开始' : '该活动不存在'
}

function noneFor(world: World, saleAt: number, goods: FlashGoods, userId: number): string {
  if (hasBought(world, saleAt, goods, userId)) return '您已抢购过该商品'
  return piecesLeft(world, saleAt, goods) > 0 ? '' : '手慢了，商品已抢光'
}

/** What was given back is there again. */
const soldIn = (world: World, saleAt: number, { id }: FlashGoods) =>
  flashOrders.all(world).filter((order) => order.seckill_id === id && order.sale_at === saleAt && order.taken_at && !order.refund)

export const piecesLeft = (world: World, saleAt: number, goods: FlashGoods): number => Math.max(goods.limited - soldIn(world, saleAt, goods).length, 0)

/** Everybody gets one in each sale. */
export const hasBought = (world: World, saleAt: number, goods: FlashGoods, userId: number): boolean =>
  soldIn(world, saleAt, goods).some(({ user_id }) => user_id === userId)

/** What an order of these goods buys; nothing when the treatment is gone. */
export function flashOffer(world: World, { goods_id, sku_id, name, seckill_price, reserve_price }: FlashGoods): Offer | undefined {
  const offer = clinicOffers(world, goods_id).find((one) => one.sku_id === sku_id)
  return offer && { ...offer, name, price: cents(seckill_price), deposit: cents(reserve_price) }
}

/** What the first member bought in former sales. */
const purchases = [
  { id: 7001, user_id: 1, seckill_id: 354, hours_ago: 15 * 24 },
  { id: 7002, user_id: 1, seckill_id: 302, hours_ago: 6 * 24 },
]
