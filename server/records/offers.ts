import { perWorld, type World } from '../world'
import { clinics } from './clinics'
import { cents } from './money'
import { projects } from './projects'
import { fullAddress, services, shops } from './shops'
import { isOnSale, mainSku, treatments } from './treatments'

/** Who sells: the coupons' platforms have the same numbers. */
export const clinic = 1
export const localShop = 2

/** What one order buys: a SKU of a clinic's goods, or a service of a local shop. */
export interface Offer {
  platform: typeof clinic | typeof localShop
  goods_id: number
  /** 0 for a service. */
  sku_id: number
  name: string
  /** A path under the image base. */
  picture: string
  /** The whole price, in cents. */
  price: number
  /** What is paid in the app; the rest is paid at the clinic. */
  deposit: number
  seller: { id: number; name: string; address: string }
  /** The project of a clinic's goods, the shop's category of a service. */
  kind: number
  /** Somebody's time was set aside for the customer: after a day only people can give it back. */
  keepsTime: boolean
}

const surgery = new Set([5, 6, 7])
const makeUp = 2006

/** The SKUs of a clinic's goods, the main one first. */
export function clinicOffers(world: World, goodsId: number): Offer[] {
  const goods = treatments(world).find(goodsId)
  const seller = clinics(world).find(goods?.company_id ?? 0)
  if (!goods || !seller) return []
  const main = mainSku(goods)
  return goods.skus
    .toSorted((one, other) => Number(other === main) - Number(one === main))
    .map((sku) => ({
      platform: clinic,
      goods_id: goods.id,
      sku_id: sku.id,
      name: `${goods.name} ${sku.sku}`,
      picture: goods.gallery[0] ?? '',
      price: cents(sku.sale_price),
      deposit: cents(sku.reserve_price?.a),
      seller: { id: seller.id, name: seller.name, address: seller.address },
      kind: goods.project_id,
      keepsTime: surgery.has(projects(world).find(goods.project_id)?.category_id ?? 0),
    }))
}

/** A service of a local shop; it is paid in full. */
export function serviceOffer(world: World, serviceId: number): Offer | undefined {
  const service = services(world).find(serviceId)
  const shop = shops(world).find(service?.store_id ?? 0)
  if (!service || !shop) return undefined
  const price = cents(service.sale_price)
  return {
    platform: localShop,
    goods_id: service.id,
    sku_id: 0,
    name: service.goods_name,
    picture: service.image_url,
    price,
    deposit: price,
    seller: { id: shop.id, name: shop.name, address: fullAddress(shop) },
    kind: shop.cate_id,
    keepsTime: shop.cate_id === makeUp,
  }
}

export const offersOf = (world: World, platform: number, goodsId: number): Offer[] =>
  platform === localShop ? [serviceOffer(world, goodsId)].filter((offer) => offer !== undefined) : clinicOffers(world, goodsId)

/** The offer that each customer last saw the price of. Afterwards the app names it by its goods and its deposit, which two SKUs may share. */
export const lastPriced = perWorld(() => new Map<number, Offer>())

/** Whether somebody can still order it. */
export function isOffered(world: World, { platform, goods_id }: Offer): boolean {
  const service = platform === localShop && services(world).find(goods_id)
  if (service) return Boolean(service.is_sale && !service.is_deleted)
  const treatment = platform === clinic && treatments(world).find(goods_id)
  return Boolean(treatment && isOnSale(world, treatment))
}
