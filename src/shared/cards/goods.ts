import type { Decimal, Id } from '@/api/types/common'
import type { GoodsBrief, GoodsEntry } from '@/api/types/goods'
import type { ServiceEntry } from '@/api/types/shop'
import { msg } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { toCents } from '@/shared/money/money'
import { told } from './told'

/** What a goods card shows, whichever endpoint the goods came from. */
export interface GoodsCardData {
  id: Id
  name: string
  image: string | null
  /** As it is printed. */
  price?: Decimal
  /** Before it was made cheaper. */
  oldPrice?: Decimal
  /** Who offers it. */
  by?: string
  distance?: string
  /** "就诊数：836": how many had it. */
  count?: string
  /** What it costs less: "新客立减". */
  coupons?: string[]
  offShelf?: boolean
  deleted?: boolean
  /** Opens instead of the clinic goods' page. */
  page?: '/pages/goods/goods' | '/pagesC/life/goods-detail' | '/pagesA/goods-seckill/seckill-goods' | '/pagesB/hospital/group-detail'
}

/** Prices in lists are whole: 1999.90 reads 1999. One that is not known stays empty. */
const wholePrice = (price?: Decimal | null) => (price === undefined || price === null || price === '' ? '' : String(Math.trunc(toCents(price) / 100)))

type Entry = Pick<GoodsEntry, 'id' | 'name' | 'is_deleted' | 'is_sale' | 'show_reserve_num'> & {
  company?: { name?: string; is_audit?: number }
  doctors?: { name: string }[]
  sku?: { image_url: string; sale_price: Decimal }
  distance?: string
}

/** A clinic's goods. One of a clinic that is not approved is off the shelf as well. */
export function clinicGoods(
  { id, name, is_deleted, is_sale, company, doctors, sku, distance, show_reserve_num }: Entry,
  countName = '就诊数：',
): GoodsCardData {
  const deleted = is_deleted === 1
  return {
    id,
    name,
    image: deleted ? 'static/product/icon_goods_lose.png' : (sku?.image_url ?? null),
    price: wholePrice(sku?.sale_price),
    by: [doctors?.[0]?.name, company?.name].filter(Boolean).join(' '),
    distance,
    count: told`${countName}${show_reserve_num}`,
    offShelf: (!deleted && is_sale === 0) || company?.is_audit !== 1,
    deleted,
  }
}

/** The same with the number sold, which gives way to the mark of goods that cannot be bought. */
export function soldGoods(entry: Entry): GoodsCardData {
  const { offShelf, deleted, count, ...card } = clinicGoods(entry, '已售')
  return { ...card, offShelf, deleted: deleted && !offShelf, count: offShelf || deleted ? undefined : count }
}

/** Recommended goods show their exact price. They open without a look at whether they are still on sale: their page says so. */
export const recommendedGoods = (entry: GoodsEntry): GoodsCardData => ({
  ...clinicGoods(entry, '已售 '),
  image: entry.sku?.image_url ?? null,
  price: entry.sku?.sale_price,
  offShelf: false,
  deleted: false,
})

/** A clinic's goods on its own pages, which need not say whose they are. */
export const ownGoods = ({ id, name, gallery, sale_price }: GoodsEntry): GoodsCardData => ({
  id,
  name,
  image: gallery?.[0] ?? null,
  price: sale_price,
})

/** What is on sale of one project. */
export const projectGoods = ({ id, name, image_url, gallery, couponInfo, sale_price, sale_num }: GoodsBrief): GoodsCardData => ({
  id,
  name,
  image: image_url || (gallery?.[0] ?? null),
  price: sale_price,
  count: told`消费:${sale_num}`,
  coupons: couponInfo?.data?.map(({ name }) => name),
})

interface ShopGoodsEntry {
  id: Id
  name: string
  image_url: string | null
  store_name?: string
  sale_price: Decimal
  is_deleted?: number
  is_sale?: number
}

/** A service of a local shop. */
export const shopGoods = ({ id, name, image_url, store_name, sale_price, is_deleted, is_sale }: ShopGoodsEntry): GoodsCardData => ({
  id,
  name,
  image: image_url,
  price: sale_price,
  by: store_name,
  offShelf: is_deleted !== 1 && is_sale === 0,
  deleted: is_deleted === 1,
  page: '/pagesC/life/goods-detail',
})

/** The same in the lists of the shops themselves. */
export const listedService = ({ id, goods_name, image_url, sale_price, market_price, favorite_num }: ServiceEntry): GoodsCardData => ({
  id,
  name: goods_name,
  image: image_url,
  price: sale_price,
  oldPrice: market_price,
  count: told`收藏${favorite_num}`,
  page: '/pagesC/life/goods-detail',
})

/** Goods that cannot be bought say so and open nothing. */
export function openGoods({ id, offShelf, deleted, page = '/pages/goods/goods' }: GoodsCardData) {
  if (offShelf) msg('该商品已下架')
  else if (deleted) msg('该商品不存在')
  else push(page, { id })
}
