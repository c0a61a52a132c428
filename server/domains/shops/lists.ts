import type { ShopEntry } from '@/api/types/shop'
import { get, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, type Page, prepared, withRows } from '../../frame/reply'
import { ad, slot } from '../../records/ads'
import { findCategory, shopCategories } from '../../records/categories'
import { couponById } from '../../records/coupons'
import { type ShopFilter, askedServices, askedShops, shopFilters } from '../../records/shop-search'
import { shopCard, type Shop } from '../../records/shops'

/** All kinds of shops together. */
const selection = { id: 0, name: '精选' }

/** What people look for most, each with an icon of its own. */
const recommended = Object.entries({
  200102: 'drop',
  200201: 'scissors',
  200302: 'nail-polish',
  200401: 'lotus',
  200304: 'lash',
  200501: 'figure',
  200403: 'feet',
  200601: 'lips',
  200204: 'hair',
  200101: 'mask',
}).map(([id, icon]) => ({ id: Number(id), name: findCategory(Number(id))?.name ?? '', icon: `icon/${icon}.png` }))

/** Where a category's own list begins. */
const listOf = (id: number) => `/pagesC/life/index-secondary?cates_id=${id}&parent_id=${Math.floor(id / 100)}`

const slide = slot(
  ad('shop-evening', listOf(200402), '下班去放松'),
  ad('shop-water', listOf(200102), '换季喝饱水'),
  ad('shop-welcome', '/pagesC/my-coupon/index', '小店见面礼'),
)

const ads = {
  /** Their pages are named from "/pagesC/" on. */
  life_beauty_HEAD: slot(
    { image: 'icon/store.png', url: 'life/index', title: '附近小店' },
    { image: 'icon/coupon.png', url: 'my-coupon/index', title: '领券' },
    { image: 'icon/search.png', url: 'search/index?navIndexParents=6', title: '找服务' },
    { image: 'icon/flag.png', url: 'settle-in/index', title: '我要开店' },
  ),
  life_beauty_A: slot(ad('shop-corner', '/pagesC/life/index', '街角的小店'), ...slide.items),
  life_beauty_B: slot(
    ad('shop-hair', listOf(200201), '剪发造型'),
    ad('shop-nails', listOf(200302), '款式美甲'),
    ad('shop-neck', listOf(200401), '肩颈推拿'),
    ad('shop-yoga', listOf(200501), '基础瑜伽'),
  ),
}

const pageOfShops = (call: Call<ShopFilter>): Page<ShopEntry> => {
  const page = pageOf(askedShops(call.world, call.params), call.params)
  return withRows(page, (shop) => shopCard(call, shop, askedServices(call.params)))
}

/** The two best of what was asked for stand at the head of the first page. */
function chosenOf(call: Call<ShopFilter>) {
  if (call.params.number('page', 1) !== 1) return []
  const best: Shop[] = askedShops(call.world, call.params).toSorted((one, other) => other.star - one.star)
  return best.slice(0, 2).map((shop) => {
    const { id, goods, name, star, area_name, loc } = shopCard(call, shop, askedServices(call.params))
    return { id, store: { name, star, area_name, loc }, goods }
  })
}

export const shopLists = [
  get('/lifebeauty/ads', () => ok(ads)),

  /** The pages that browse the shops. With `prepare` it answers all that stands around their lists. */
  get('/lifebeauty/comstore', (call) => {
    if (!call.params.number('prepare')) return pagedInside(pageOfShops(call), { chosen: chosenOf(call) })
    const kinds = shopCategories.map(({ id, name }) => ({ id, name }))
    return prepared({ ...shopFilters(call.params.number('city_id')), slide, recom_cates: recommended, top_cates: [selection, ...kinds] })
  }),

  /** Every other list of shops: those that were searched, and those that take a coupon. */
  get('/lifebeauty/storelist', (call) => {
    if (!call.params.number('prepare')) return pagedInside(pageOfShops(call), { couponNote: couponById(call.params.number('coupon_id'))?.remark ?? '' })
    const cates = shopCategories.map(({ id, name, child }) => ({ id, name, children: child.map((one) => ({ id: one.id, name: one.name })) }))
    return prepared({ ...shopFilters(call.params.number('city_id')), cates })
  }),
]
