/*
 * Shows the current and the next flash sale, the goods in them and what a member has bought there.
 * The lists and the detail page take availability from the same stateOf, so a button reads alike
 * in both. Ordering is not done here; the purchases listed are those kept in flashOrders. Prices
 * are subtracted in cents and turned back into yuan for the reply.
 */
import { get, signedIn, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { flashOrders, hasBought, piecesLeft } from '../../records/flash-orders'
import { flashSales, inFlashSale, type FlashGoods, type FlashSale } from '../../records/flash-sale'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { cents, yuan } from '../../records/money'
import { balance, isPaid, toPay } from '../../records/orders'
import { secondsUntil } from '../../records/times'
import { treatments } from '../../records/treatments'
import type { World } from '../../world'

/**
 * Sends remaining seconds instead of clock times, counted from the world's clock.
 */
const secondsTo = (world: World, { starts_at, ends_at }: FlashSale) => ({
  start_time: secondsUntil(world, starts_at),
  end_time: secondsUntil(world, ends_at),
})

/** How much there is, and whether this person can have it. */
function stateOf({ world, userId }: Call, sale: FlashSale, goods: FlashGoods) {
  const limited = piecesLeft(world, sale.starts_at, goods)
  // The order of the questions matters. A sale that hasn't begun says so whatever else is true,
  // and whoever bought the last piece reads 已抢购, not 已抢光.
  const btn_text = sale.starts_at > world.now() ? '即将开始' : hasBought(world, sale.starts_at, goods, userId) ? '已抢购' : limited ? '立即抢购' : '已抢光'
  // can_buy is derived from the words, so both places must change together. In a running sale with
  // 3 pieces left, somebody who hasn't bought gets 1; with none left, 0.
  return { limited, can_buy: Number(btn_text === '立即抢购'), btn_text }
}

/**
 * Falls back to an empty text when the treatment is unknown or has no picture.
 */
const picture = (world: World, { goods_id }: FlashGoods) => treatments(world).find(goods_id)?.gallery[0] ?? ''

/** These purchases have the states of group buys, though nobody else is needed. */
const formed = 1

export const flashSaleEndpoints = [
  get('/seckills/times', ({ world }) => {
    const { current, next } = flashSales(world)
    return ok({ current: secondsTo(world, current), next: secondsTo(world, next) })
  }),

  get('/seckills/goods', (call) => {
    const { world, params } = call
    // Any number but 0 chooses the next sale; its goods can be looked at but carry 即将开始 until it
    // starts.
    const sale = flashSales(world)[params.number('is_next') ? 'next' : 'current']
    const page = pageOf(sale.goods, params)
    return pagedInside(
      withRows(page, (goods) => ({
        id: goods.id,
        goods_image: picture(world, goods),
        goods_name: goods.name,
        seckill_price: goods.seckill_price,
        sale_price: goods.sale_price,
        ...stateOf(call, sale, goods),
      })),
    )
  }),

  get('/seckills/goods/:id', (call) => {
    const { world, userId, params } = call
    // Brings the goods together with the sale they belong to, which stateOf and the countdown
    // below both need.
    const found = inFlashSale(world, params.number('id'))
    const treatment = treatments(world).find(found?.goods.goods_id ?? 0)
    // Goods whose treatment can't be found are refused too, because the page takes its gallery,
    // video and description from there.
    if (!found || !treatment) return refuse('该活动不存在')
    const { goods, sale } = found
    leaveFootprint(world, userId, footprintOf.goods, treatment.id)
    // leftover_price is what remains after the reservation: 99.00 with 20.00 reserved is 9900 −
    // 2000 = 7900 cents, so 79 yuan.
    return ok({
      id: goods.id,
      name: goods.name,
      image_url: picture(world, goods),
      gallery: treatment.gallery,
      video: treatment.video,
      video_img: treatment.video_img,
      desc: treatment.desc,
      seckill_price: goods.seckill_price,
      sale_price: goods.sale_price,
      reserve_price: goods.reserve_price,
      leftover_price: yuan(cents(goods.seckill_price) - cents(goods.reserve_price)),
      ...stateOf(call, sale, goods),
      seckillInfo: secondsTo(world, sale),
    })
  }),

  get(
    '/marketing/orders/seckill',
    signedIn(({ world, userId, params }) => {
      // Filtering comes before paging, so unpaid and refunded orders neither fill a page nor count
      // in it.
      const page = pageOf(
        flashOrders.of(world, userId).filter((order) => isPaid(world, order) && !order.refund),
        params,
      )
      // Name, picture and price come from the offer stored in the order. The regular price is
      // looked up in the sales and stays empty when the goods are no longer found there.
      return pagedInside(
        withRows(page, (order) => ({
          id: order.id,
          goods_image: order.offer.picture,
          goods_name: order.offer.name,
          seckill_price: yuan(order.offer.price),
          sale_price: inFlashSale(world, order.seckill_id)?.goods.sale_price ?? '',
          leftover_price: yuan(balance(order)),
          payed_money: yuan(toPay(order)),
          groups_status: formed,
        })),
      )
    }),
  ),
]
