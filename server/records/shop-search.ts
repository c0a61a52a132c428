import cities from '../content/cities.json' with { type: 'json' }
import type { Params } from '../frame/params'
import type { World } from '../world'
import { areaName, kilometres, placeOf } from './areas'
import { findCategory } from './categories'
import { couponById, discountOf } from './coupons'
import { finder } from './finder'
import { serviceOffer } from './offers'
import { servicesOf, shops, type Service, type Shop } from './shops'

/** What the app's filter bars offer above a list of local shops. */
export function shopFilters(cityId: number) {
  const districts = cities.find(({ code }) => code === cityId)?.areas ?? []
  return {
    nearby: [{ name: '不限距离', value: 0 }, ...[500, 1000, 3000, 5000].map((value) => ({ name: value < 1000 ? `${value}米` : `${value / 1000}公里`, value }))],
    orderby: orders.map(({ name, value }) => ({ name, value })),
    area: districts.length ? [{ name: '全部区域', code: 0 }, ...districts.map(({ code, name }) => ({ name, code }))] : [],
  }
}

const soldBy = (world: World, shop: Shop) => servicesOf(world, shop.id).reduce((sum, { sale_num }) => sum + sale_num, 0)
const leastPrice = (world: World, shop: Shop) => Math.min(...servicesOf(world, shop.id).map(({ sale_price }) => Number(sale_price)))

const orders: { name: string; value: string; order: (world: World) => (one: Shop, other: Shop) => number }[] = [
  { name: '评分最高', value: 'star', order: () => (one, other) => other.star - one.star },
  { name: '人气最高', value: 'sales', order: (world) => (one, other) => soldBy(world, other) - soldBy(world, one) },
  { name: '价格最低', value: 'price', order: (world) => (one, other) => leastPrice(world, one) - leastPrice(world, other) },
]

/** Whether a shop is of this kind, or does something of this category. */
const isIn = (world: World, shop: Shop, category: number) => shop.cate_id === category || servicesOf(world, shop.id).some(({ cate_id }) => cate_id === category)

/** Whether the coupon is good for something that the shop sells. */
function takes(world: World, shop: Shop, couponId: number) {
  const coupon = couponById(couponId)
  const offers = servicesOf(world, shop.id).flatMap(({ id }) => serviceOffer(world, id) ?? [])
  return !!coupon && offers.some((offer) => discountOf(coupon, offer) > 0)
}

/** What a list of shops can be narrowed down to, and its order. */
export type ShopFilter = 'keyword' | 'area' | 'cates' | 'coupon_id' | 'nearby' | 'orderby'

/** Whether a service is what the list looks for, by its category or its name. */
export function askedServices(params: Params<'keyword' | 'cates'>): (service: Service) => boolean {
  const category = params.number('cates')
  const fits = finder(params.text('keyword'))
  return ({ cate_id, goods_name }) => (category ? cate_id === category : fits(goods_name, findCategory(cate_id)?.name))
}

/** The shops that a list asks for. Without an order of its own the nearest comes first. */
export function askedShops(world: World, params: Params<ShopFilter>): Shop[] {
  const near = placeOf(params)
  const away = ({ lat, lng }: Shop) => (near ? kilometres(near, { latitude: lat, longitude: lng }) : 0)
  const [city, area, reach] = [params.number('city_id'), params.number('area'), params.number('nearby') / 1000]
  const [category, coupon] = [params.number('cates'), params.number('coupon_id')]
  const fits = finder(params.text('keyword'))
  const offered = (shop: Shop) => servicesOf(world, shop.id).flatMap(({ goods_name, cate_id }) => [goods_name, findCategory(cate_id)?.name])

  const found = shops(world).all.filter(
    (shop) =>
      (!city || shop.city_id === city) &&
      (!area || shop.area_id === area) &&
      (!reach || !near || away(shop) <= reach) &&
      (!category || isIn(world, shop, category)) &&
      (!coupon || takes(world, shop, coupon)) &&
      fits(shop.name, areaName(shop.area_id), shop.address, findCategory(shop.cate_id)?.name, ...offered(shop)),
  )
  const order = orders.find(({ value }) => value === params.text('orderby'))?.order(world)
  return found.toSorted(order ?? ((one, other) => away(one) - away(other)))
}

/** The other shops of a shop's city, the nearest first. */
export const shopsNear = (world: World, shop: Shop): Shop[] => {
  const away = ({ lat, lng }: Shop) => kilometres({ latitude: shop.lat, longitude: shop.lng }, { latitude: lat, longitude: lng })
  return shops(world)
    .all.filter(({ id, city_id }) => id !== shop.id && city_id === shop.city_id)
    .toSorted((one, other) => away(one) - away(other))
}
