import clinics from '../../content/clinics.json' with { type: 'json' }
import projects from '../../content/projects.json' with { type: 'json' }
import shops from '../../content/shops.json' with { type: 'json' }
import treatments from '../../content/treatments.json' with { type: 'json' }
import { cents } from './money'

/** Who sells: the coupons' platforms have the same numbers. */
export const clinic = 1
export const localShop = 2
export type Platform = typeof clinic | typeof localShop

/** What one order buys: a SKU of a clinic's goods, or a service of a local shop. */
export interface Offer {
  platform: Platform
  goods_id: number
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
  /** Once its time is kept for the customer, only people can give it back. */
  keepsTime: boolean
}

const surgery = [5, 6, 7]
const surgeryProjects = new Set(projects.filter(({ category_id }) => surgery.includes(category_id)).map(({ id }) => id))
const makeUp = 2006

/** The SKUs of a clinic's goods, the main one first. */
export function clinicOffers(goodsId: number): (Offer & { sku_id: number })[] {
  const goods = treatments.find(({ id }) => id === goodsId)
  const seller = clinics.find(({ id }) => id === goods?.company_id)
  if (!goods || !seller) return []
  return goods.skus
    .toSorted((a, b) => b.is_main - a.is_main)
    .map((sku) => ({
      platform: clinic,
      sku_id: sku.id,
      goods_id: goods.id,
      name: `${goods.name} ${sku.sku}`,
      picture: `treatment/${goods.id}.jpg`,
      price: cents(sku.sale_price),
      deposit: cents(sku.reserve_price?.a),
      seller: { id: seller.id, name: seller.name, address: seller.address },
      kind: goods.project_id,
      keepsTime: surgeryProjects.has(goods.project_id),
    }))
}

/** A service of a local shop is paid in full. */
export function serviceOffer(serviceId: number): Offer | undefined {
  const shop = shops.find(({ goods }) => goods.some(({ id }) => id === serviceId))
  const service = shop?.goods.find(({ id }) => id === serviceId)
  if (!shop || !service) return undefined
  const price = cents(service.sale_price)
  return {
    platform: localShop,
    goods_id: service.id,
    name: service.goods_name,
    picture: `treatment/${service.id}.jpg`,
    price,
    deposit: price,
    seller: { id: shop.id, name: shop.name, address: shop.address },
    kind: shop.cate_id,
    keepsTime: shop.cate_id === makeUp,
  }
}
