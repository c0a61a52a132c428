import type { Decimal, Id } from '@/api/types/common'
import type { FeedCompany, FeedRow } from '@/api/types/home'
import type { ChosenShop, ShopEntry, ShopGoodsEntry } from '@/api/types/shop'
import type { Address } from '@/runtime/pages'

/** Who sells something, with some of it, or in few words. */
export interface MerchantCardData {
  name: string
  logo?: string | null
  grade?: number
  /** Where the stars stand, if not at the score. */
  stars?: Decimal
  score: Decimal
  area?: string
  distance?: string
  /** How long people walk there: "12分钟". */
  walk?: string
  tags?: { name: string; look?: string }[]
  /** What its goods cost less. */
  coupons?: string[]
  /** Without goods the card is one line. */
  goods?: MerchantGoods[]
  page: Address
  /** Where all its goods are. */
  more?: Address
}

export interface MerchantGoods {
  id: Id
  name: string
  image: string
  price: Decimal
  sold?: number
  /** Their own page. */
  page: '/pages/goods/goods' | '/pagesC/life/goods-detail'
}

/** By `status`: a service, checked papers, a speciality, a place among the most popular. */
const tagLooks: Record<number, string> = { 2: 'success', 3: 'gold', 4: 'brand' }

/** A selected clinic. */
export const clinicMerchant = (company: FeedCompany, { show_area, goods = [], coupons }: FeedRow): MerchantCardData => ({
  name: company.name,
  logo: company.logo,
  grade: company.grade,
  stars: company.score_make,
  score: company.score,
  area: company.area_name,
  distance: company.distance,
  walk: company.locate_status === 1 ? company.distance_time : undefined,
  tags: company.brief?.map(({ name, status }) => ({ name, look: tagLooks[status] })),
  coupons,
  goods:
    show_area === 'A'
      ? goods.map(({ id, name, image_url, sale_price, sale_num }) => ({
          id,
          name,
          image: image_url,
          price: sale_price,
          sold: sale_num,
          page: '/pages/goods/goods',
        }))
      : undefined,
  page: [company.is_join === 1 ? '/pagesB/hospital/index' : '/pagesB/hospital/index-no', { id: company.id }],
  more: ['/pagesB/hospital/index', { id: company.id }],
})

const shownServices = 2

/** A local shop with the first of its services. */
function shopMerchant(shop: Omit<ShopEntry, 'logo'> & { logo?: string }): MerchantCardData {
  const { id, name, logo, star, area_name, loc, goods = [] } = shop
  const page: Address = ['/pagesC/life/shops-index', { id }]
  return {
    name,
    logo,
    score: star,
    area: area_name,
    distance: loc,
    walk: shop.locate_status === 1 ? shop.distance_time : undefined,
    ...(goods.length && { goods: goods.slice(0, shownServices).map(service) }),
    page,
    more: goods.length > shownServices ? page : undefined,
  }
}

const service = ({ id, name, goods_name, image_url, sale_price, sale_num }: ShopGoodsEntry): MerchantGoods => ({
  id,
  name: name || goods_name,
  image: image_url,
  price: sale_price,
  sold: sale_num,
  page: '/pagesC/life/goods-detail',
})

export const listedMerchant = (shop: ShopEntry): MerchantCardData => shopMerchant(shop)

/** One that the server puts first. Without services it has its head all the same. */
export const chosenMerchant = ({ id, store, goods }: ChosenShop): MerchantCardData => ({
  goods: [],
  ...shopMerchant({ name: '', star: '', ...store, id, goods }),
})
