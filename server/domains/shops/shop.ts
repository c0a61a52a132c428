/*
 * Answers the page of one shop and a paged list of services. The page joins the detail from
 * `detailOf` with cards of up to four shops nearby, and leaves a footprint. The list finds its
 * services either by shop and category or by their relation to another service; from there on both
 * are paged and cut to the same fields.
 */
import type { Shop as ShopRecord } from '@/api/types/shop'
import { get } from '../../frame/endpoints'
import { ok, pageOf, refuse, rowsWithMeta, withRows } from '../../frame/reply'
import { findCategory } from '../../records/categories'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { chosenBy, facilityChoices, paymentChoices } from '../../records/shop-details'
import { shopsNear } from '../../records/shop-search'
import { businessHours, fullAddress, serviceRow, services, servicesOf, shopCard, shops, type Service, type Shop } from '../../records/shops'
import type { Reader } from '../../records/reader'
import type { World } from '../../world'
import { only } from '../../records/only'

/** The categories of what the shop sells, in the order of the category tree. */
const serviceCate = (world: World, { id }: Shop) =>
  [...new Set(servicesOf(world, id).map(({ cate_id }) => cate_id))]
    .toSorted((one, other) => one - other)
    .flatMap((cate) => {
      // An id that the category tree does not know gives an empty array, which `flatMap` drops, so
      // no category goes out without a name. Services in 200201, 200102 and 200201 give two
      // entries, 200102 first.
      const category = findCategory(cate)
      return category ? [{ id: category.id, title: category.name }] : []
    })

/**
 * Most fields are copied, some are worked out. `qualification` is a path made from the id, so shop
 * 3 gets `licence/3.jpg`, and `galleryTitle` repeats the shop's name.
 */
const detailOf = (reader: Reader, shop: Shop): ShopRecord => ({
  id: shop.id,
  name: shop.name,
  logo: shop.logo,
  gallery: shop.gallery,
  galleryTitle: shop.name,
  star: shop.star,
  busStr: businessHours(shop),
  address: fullAddress(shop),
  mobile: shop.mobile,
  serviceCate: serviceCate(reader.world, shop),
  facilitieNames: chosenBy(facilityChoices, shop.facilities),
  consumeNames: chosenBy(paymentChoices, shop.consumes),
  qualification: `licence/${shop.id}.jpg`,
  note: shop.note,
})

/** Services of the same kind in the same city, the most popular first. */
function relatedTo(world: World, service: Service): Service[] {
  // The kind compared is that of the shop, not of the service. The service's own shop passes too,
  // so its other services are included and only the service itself is taken out. If the shop is
  // not found, the list is empty.
  const shop = shops(world).find(service.store_id)
  return shops(world)
    .all.filter(({ cate_id, city_id }) => cate_id === shop?.cate_id && city_id === shop.city_id)
    .flatMap(({ id }) => servicesOf(world, id))
    .filter(({ id }) => id !== service.id)
    .toSorted((one, other) => other.sale_num - one.sale_num)
}

export const shopEndpoints = [
  get('/lifebeauty/storedetail', (call) => {
    const { world, userId, params } = call
    const shop = shops(world).find(params.number('id'))
    if (!shop) return refuse('该商家不存在')
    // Left only for a shop that exists, as the refusal has already returned.
    leaveFootprint(world, userId, footprintOf.shop, shop.id)
    return ok({
      detail: detailOf(call, shop),
      more: {
        data: shopsNear(world, shop)
          .slice(0, 4)
          .map((other) => shopCard(call, other)),
      },
    })
  }),

  /** Of one shop, all or those of a category; or, with `filter`, what goes with that service. */
  get('/lifebeauty/goodslist', (call) => {
    const { world, params } = call
    const service = services(world).find(params.number('filter'))
    const category = params.number('cate_id')
    // A `filter` that finds a service wins, and `id` and `cate_id` are then ignored. Otherwise the
    // shop's services are taken, and a category of 0 lets all of them through.
    const found = service ? relatedTo(world, service) : servicesOf(world, params.number('id')).filter(({ cate_id }) => !category || cate_id === category)
    const page = pageOf(found, params)
    return ok({
      ...rowsWithMeta(withRows(page, (row) => only(serviceRow(call, row), 'id', 'image_url', 'goods_name', 'sale_price', 'market_price', 'favorite_num'))),
      total: page.total,
    })
  }),
]
