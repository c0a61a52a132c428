/*
 * Converts between a shop as it is stored and the form that its owner fills in. detailsOf gives
 * the form one picture and a full address; applying a submission goes the other way, where placed
 * splits the address again and the pictures and telephones that the form does not show are kept.
 * The shop's earlier submissions are built from detailsOf as well.
 */
import type { World } from '../world'
import { areaName, districtsOf, provinces } from './areas'
import { dayNames, fullAddress, shops, type Shop } from './shops'
import { reviewStatus, submissionKind, type Submission } from './submissions'
import { daysAgo } from './times'

/** What a shop's owner can say about the shop itself. */
export type ShopDetails = Pick<
  Shop,
  'name' | 'logo' | 'cate_id' | 'mobile' | 'address' | 'lat' | 'lng' | 'business_days' | 'business_star' | 'business_end' | 'facilities' | 'consumes'
> & {
  /** Its front. */
  image_url: string
}

/** An option of the owner's form, and what customers see of it. */
interface Option {
  value: number
  name: string
  icon: string
}

/**
 * Values count from 1 in the order written, so a new option belongs at the end: put in between, it
 * would shift the values of all that follow.
 */
const choices = (named: Record<string, string>): Option[] =>
  Object.entries(named).map(([name, icon], index) => ({ value: index + 1, name, icon: `icon/${icon}.png` }))

export const facilityChoices = choices({
  免费停车: 'truck',
  茶点饮品: 'gift',
  独立包间: 'lock',
  女士专区: 'female',
  充电: 'flash',
  夜间营业: 'clock',
  淋浴间: 'drop',
  储物柜: 'box',
  宠物友好: 'heart',
  无线网络: 'wifi',
})
export const paymentChoices = choices({ 微信: 'chat', 支付宝: 'wallet', 现金: 'coin', 银行卡: 'bank-card', 会员储值: 'bank-card' })
/**
 * The position in dayNames is the value; position 0 is no choice and is left out.
 */
export const dayChoices = dayNames.flatMap((name, value) => (value ? [{ value, name }] : []))

/**
 * The result follows the order of the options, not of the names, and names without an option are
 * ignored.
 */
export const chosenBy = (options: readonly Option[], names: readonly string[]) => options.filter(({ name }) => names.includes(name))

/**
 * Lists such as facilities are the shop's own arrays, not copies, so whoever changes them changes
 * the shop.
 */
export const detailsOf = (shop: Shop): ShopDetails => {
  const { name, logo, gallery, cate_id, mobile, lat, lng, business_days, business_star, business_end, facilities, consumes } = shop
  return {
    name,
    logo,
    image_url: gallery[0] ?? '',
    cate_id,
    mobile,
    address: fullAddress(shop),
    lat,
    lng,
    business_days,
    business_star,
    business_end,
    facilities,
    consumes,
  }
}

/** An address begins with its city and district, or with its district alone. */
function placed(shop: Shop, address: string): Pick<Shop, 'area_id' | 'address'> {
  const city = provinces.flatMap(({ child = [] }) => child).find(({ id }) => id === shop.city_id)
  // The city's name is cut off first, so that the district stands at the beginning: 厦门市思明区 and 思明区
  // lead to the same district.
  const street = city && address.startsWith(city.name) ? address.slice(city.name.length) : address
  const district = city && districtsOf(city).find(({ name }) => street.startsWith(name))
  // An address that names no district of the city leaves the shop in the area it had.
  const area_id = district?.id ?? shop.area_id
  return { area_id, address: district ? street.slice(areaName(area_id).length) : street }
}

export const shopSubmissions = submissionKind<ShopDetails>({
  name: () => '店铺信息的修改',
  apply(world, { store_id, content }) {
    const shop = shops(world).find(store_id)
    if (!shop) return '店铺不存在'
    // These three cannot be copied over as they are: the address has to be split, and the other
    // two replace only the first entry of a list. An empty telephone list removes the first
    // number, and the next one moves up.
    const { image_url, address, mobile, ...details } = content
    // The form shows the first picture and the first telephone: the others stay
    Object.assign(shop, structuredClone(details), placed(shop, address), {
      gallery: [image_url, ...shop.gallery.slice(1)],
      mobile: [...mobile.slice(0, 1), ...shop.mobile.slice(1)],
    })
  },
  seeds: earlierSubmissions,
})

/** What the owner whom people can log in as has sent before. */
function earlierSubmissions(world: World): Submission<ShopDetails>[] {
  const shop = shops(world).find(1)
  if (!shop) return []
  // The content is what the shop says today with a few changes, and the decision came 8 hours and
  // 20 minutes after sending.
  const sent = (id: number, days: number, content: Partial<ShopDetails>) => {
    const created_at = daysAgo(world, days)
    return { id, store_id: shop.id, table_id: shop.id, content: { ...detailsOf(shop), ...content }, created_at, approve_at: created_at + 30_000_000 }
  }
  return [
    { ...sent(1, 96, {}), status: reviewStatus.passed, remark: '' },
    {
      ...sent(2, 12, { business_star: '10:00', business_end: '22:00' }),
      status: reviewStatus.refused,
      remark: '营业时间与门店招牌照片不一致，请更新主图后再提交。',
    },
  ]
}
