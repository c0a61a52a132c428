/*
 * Answers three endpoints: the page of one shop service, a rule looked up by its code, and a
 * poster for sharing a service. Page and poster both find their service through `shown`, so they
 * refuse the same ids. Both also write to the world: the page leaves a footprint, the poster a
 * deed.
 */
import { keepPoster } from '../../files/posters'
import { get } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { couponSummary } from '../../records/coupons'
import { noteDeed } from '../../records/deeds'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { isMarked } from '../../records/marks'
import { localShop, offersOf } from '../../records/offers'
import { ruleOf } from '../../records/rules'
import { fullAddress, serviceRow, services, shopDistance, shops } from '../../records/shops'
import type { World } from '../../world'
import { only } from '../../records/only'

/** A service that can be looked at, with its shop. Favourites and orders still lead to what was only taken off sale. */
function shown(world: World, id: number) {
  // An unknown id gives no service, and the shop is then looked up under 0; the check below still
  // needs both. Only `is_deleted` hides a service, so a change here changes page and poster alike.
  const service = services(world).find(id)
  const shop = shops(world).find(service?.store_id ?? 0)
  return service && shop && !service.is_deleted ? { service, shop } : undefined
}

export const serviceEndpoints = [
  get('/lifebeauty/gooddetail', (call) => {
    const { world, userId, params } = call
    const found = shown(world, params.number('id'))
    if (!found) return refuse('该商品不存在')
    const { service, shop } = found
    // Comes after the refusal, so an id that leads nowhere leaves no footprint.
    leaveFootprint(world, userId, footprintOf.shopGoods, service.id)
    // A count of 3 becomes "3张优惠券" in `countStr`; 0 becomes an empty text rather than a line about
    // no coupons.
    const { count, str, amount } = couponSummary(offersOf(world, localShop, service.id))
    return ok({
      ...only(serviceRow(call, service), 'id', 'goods_name', 'sale_price', 'market_price', 'favorite_num'),
      isfavorite: Number(isMarked(world, 'favorite', userId, 'service', service.id)),
      gallery: service.gallery,
      video: service.video,
      video_img: service.video_img,
      content: service.content,
      countCouponInfo: { str, amount, countStr: count ? `${count}张优惠券` : '' },
      store: {
        id: shop.id,
        name: shop.name,
        logo: shop.logo,
        star: shop.star,
        loc: shopDistance(call, shop).distance,
        address: fullAddress(shop),
        mobile: shop.mobile,
      },
    })
  }),

  get('/lifebeauty/reward', ({ params }) => {
    const rule = ruleOf(params.text('code'))
    return rule ? ok(rule) : refuse('没有找到这份说明')
  }),

  get('/lifebeauty/goodshareimg', ({ world, userId, params }) => {
    const found = shown(world, params.number('id'))
    if (!found) return refuse('该商品不存在')
    const { service, shop } = found
    // Name, picture and prices are read from the records at the time of the call, and the link
    // carries the service's id back to its page.
    const file = keepPoster(world, {
      headline: '附近有家好店',
      note: shop.name,
      picture: service.image_url,
      name: service.goods_name,
      price: service.sale_price,
      old_price: service.market_price,
      call: '打开 Lumivey，看看详情',
      link: `/pagesC/life/goods-detail?id=${service.id}`,
    })
    // Noted once the poster is kept. If `keepPoster` throws, no deed is written.
    noteDeed(world, userId, 'poster')
    return ok({ file })
  }),
]
