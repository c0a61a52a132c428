/*
 * Splits the nested shop seeds into three tables per world, for shops, services and technicians,
 * and turns their records into the rows that lists show. A service or technician finds its shop
 * again through store_id, which is filled in here from the enclosing seed. Lists start from
 * servicesOf, which leaves out what is off the shelf or deleted, while a lookup by id in the
 * services table still finds it. shopRow builds on serviceRow for the services inside it, and
 * shopCard cuts that row down to fewer fields.
 */
import type { ShopEntry, ShopGoodsEntry } from '@/api/types/shop'
import shopSeeds from '../content/shops.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { areaName, distanceTexts, walkTexts } from './areas'
import { markersOf } from './marks'
import { only } from './only'
import { postPictures, shopPictures, shopServicePictures, userPicture } from './pictures'
import { popularity, type Reader } from './reader'
import { seeded, Table, without } from './table'

/** A local beauty shop; the API calls it a store. */
export interface Shop {
  id: number
  name: string
  logo: string
  /** Its front and rooms. */
  gallery: string[]
  /** A kind of shop: a category of the second level. */
  cate_id: number
  /** The owner's account; 0 for none. */
  user_id: number
  city_id: number
  area_id: number
  business_area_id: number
  address: string
  lat: number
  lng: number
  mobile: string[]
  star: number
  /** 1 is Monday. */
  business_days: number[]
  /** "09:30", like the next one. */
  business_star: string
  business_end: string
  facilities: string[]
  consumes: string[]
  note: string
}

export interface Service {
  id: number
  store_id: number
  goods_name: string
  /** A category of the third level. */
  cate_id: number
  image_url: string
  gallery: string[]
  /** Yuan with two decimals, like every price. */
  sale_price: string
  market_price: string
  /** Minutes. */
  duration: number
  sale_num: number
  /** How many people kept it before the server started. */
  earlier_favorites: number
  /** Paths; empty for a service without one. */
  video: string
  video_img: string
  content: Block[]
  /**
   * 1 or 0, like is_deleted. A shop's lists need 1 here and 0 there.
   */
  is_sale: number
  is_deleted: number
}

/** A paragraph or a picture of a description. */
export type Block = { type: 'text'; content: string } | { type: 'img'; image: string }

export interface Technician {
  id: number
  store_id: number
  name: string
  image: string
  job: string
  working_time: number
  good_at: string
  desc: string
  works: { id: number; title: string; gallery: string[] }[]
}

/**
 * Goods and technicians are taken out because they get tables of their own below. The pictures are
 * spread last, so they win over seed fields of the same name.
 */
export const shops = seeded(shopSeeds, (seed): Shop => ({ ...without(seed, 'goods', 'technicians'), ...shopPictures(seed) }))

/** What shops took back: people still meet it among their favourites and footprints. */
const offShelf = new Set([1011])
/**
 * Kept apart from the set above because rows report the two states in separate fields, though
 * servicesOf hides both.
 */
const deleted = new Set([1022])

/**
 * One table holds the services of all shops, keyed by id, so ids must be unique across shops: a
 * repeated one would replace the earlier service.
 */
export const services = perWorld(
  () =>
    new Table(
      shopSeeds.flatMap((shop) => {
        // Pictures are made for the whole list of goods at once and matched by position, so the
        // map below must keep the seed's order.
        const pictures = shopServicePictures(shop.goods)
        // Cloned so that changes in one world reach neither the shared seeds nor another world.
        return structuredClone(shop.goods).map((service, place): Service => {
          const image_url = pictures[place] ?? ''
          // Skips the shop's first picture. The second one becomes the room, or an empty text if
          // there is none.
          const [, room = '', ...rooms] = shopPictures(shop).gallery
          // The first paragraph is split off so that the room picture can stand right after it.
          // Without any paragraphs the picture opens the description.
          const [first, ...rest] = service.content.map(({ content }): Block => ({ type: 'text', content }))
          // Ids such as 1, 6 and 11 get a video. For the others the empty path also leaves
          // video_img empty.
          const video = service.id % 5 === 1 ? `video/${service.id}.mp4` : ''
          return {
            ...service,
            store_id: shop.id,
            earlier_favorites: popularity(service.id, 120),
            image_url,
            gallery: [image_url, room, ...rooms],
            video,
            video_img: video && `${video}?vframe/jpg/offset/1`,
            content: [...(first ? [first] : []), { type: 'img', image: room }, ...rest],
            is_sale: Number(!offShelf.has(service.id)),
            is_deleted: Number(deleted.has(service.id)),
          }
        })
      }),
    ),
)

/**
 * Needs no deep clone: each technician and each work is spread into a new object, and each work
 * gets its own gallery. As with services, ids must be unique across shops.
 */
export const technicians = perWorld(
  () =>
    new Table(
      shopSeeds.flatMap((shop) =>
        shop.technicians.map((technician): Technician => ({
          ...technician,
          store_id: shop.id,
          image: userPicture({ id: technician.id, info: { sex: 2, birthday: '' } }),
          works: technician.works.map((work) => ({ ...work, gallery: postPictures(work.id, 3) })),
        })),
      ),
    ),
)

/**
 * Gives a new array of the table's own records, so sorting the result is harmless but changing a
 * record changes it for the whole world.
 */
export const servicesOf = (world: World, shopId: number) =>
  services(world).all.filter(({ store_id, is_sale, is_deleted }) => store_id === shopId && is_sale && !is_deleted)

/**
 * These are live records too; a passed submission of the owner changes them in place.
 */
export const techniciansOf = (world: World, shopId: number) => technicians(world).all.filter(({ store_id }) => store_id === shopId)

/** Monday is 1. */
export const dayNames = ['', '周一', '周二', '周三', '周四', '周五', '周六', '周日']

/** "周一到周五、周日 09:30-21:00" */
export function businessHours({ business_days, business_star, business_end }: Pick<Shop, 'business_days' | 'business_star' | 'business_end'>): string {
  // Each run holds consecutive days. Days 1 to 5 and 7 give [1,2,3,4,5] and [7], which read
  // 周一到周五、周日.
  const runs: number[][] = []
  // Runs only form from ascending days. toSorted works on a copy, so the shop's own list keeps its
  // order.
  for (const day of business_days.toSorted((one, other) => one - other)) {
    // With no run yet the left side is undefined, so the first day opens one. Sunday and Monday
    // never join, as 7 does not precede 1.
    if (runs.at(-1)?.at(-1) === day - 1) runs.at(-1)?.push(day)
    else runs.push([day])
  }
  // A run of one day is named once, a longer one by its first and last day. Without any days the
  // text starts with the space before the hours.
  const days = runs.map((run) => [dayNames[run[0]!], ...(run.length > 1 ? [dayNames[run.at(-1)!]] : [])].join('到'))
  return `${days.join('、')} ${business_star}-${business_end}`
}

const placeOfShop = ({ lat, lng }: Shop) => ({ latitude: lat, longitude: lng })

/** With its district. */
export const fullAddress = ({ area_id, address }: Shop) => `${areaName(area_id)}${address}`

export const shopDistance = ({ params }: Reader, shop: Shop) => distanceTexts(params, placeOfShop(shop))

/** All that lists of services may tell. Each gives a part of it. */
export function serviceRow(reader: Reader, service: Service): ShopGoodsEntry & { id: number; name: string } {
  // The favourite count is worked out at each call from earlier_favorites plus the world's present
  // markers, so no stored total has to be kept in step.
  const { world } = reader
  const shop = shops(world).find(service.store_id)
  return {
    id: service.id,
    name: service.goods_name,
    goods_name: service.goods_name,
    image_url: service.image_url,
    sale_price: service.sale_price,
    market_price: service.market_price,
    sale_num: service.sale_num,
    cate_id: service.cate_id,
    favorite_num: service.earlier_favorites + markersOf(world, 'favorite', 'service', service.id).length,
    is_sale: service.is_sale,
    is_deleted: service.is_deleted,
    store_name: shop?.name ?? '',
  }
}

/** All that lists of shops may tell. The services that somebody looks for come first. */
export function shopRow(reader: Reader, shop: Shop, isAsked: (service: Service) => boolean = () => false): ShopEntry & { image_url: string } {
  // Fills both loc and distance, so the two always agree.
  const { distance } = shopDistance(reader, shop)
  // An empty text here also sets locate_status to 0.
  const { distance_time } = walkTexts(reader.params, placeOfShop(shop))
  // Feeds both lists of services below. popgoods takes two, asked ones first and then by sales:
  // with 50 and 40 sold and an asked one at 30, it shows the 30 and then the 50.
  const offered = servicesOf(reader.world, shop.id)
  return {
    id: shop.id,
    name: shop.name,
    logo: shop.logo,
    image_url: shop.logo,
    star: shop.star,
    address: fullAddress(shop),
    area_name: areaName(shop.area_id),
    loc: distance,
    distance,
    distance_time,
    locate_status: distance_time ? 1 : 0,
    goods: offered.map((service) => serviceRow(reader, service)),
    popgoods: offered
      .toSorted((one, other) => Number(isAsked(other)) - Number(isAsked(one)) || other.sale_num - one.sale_num)
      .slice(0, 2)
      .map((service) => serviceRow(reader, service)),
  }
}

/** The card that most lists show. */
export const shopCard = (reader: Reader, shop: Shop, isAsked?: (service: Service) => boolean): ShopEntry =>
  only(
    shopRow(reader, shop, isAsked),
    ...(['id', 'name', 'logo', 'star', 'area_name', 'loc', 'locate_status', 'distance_time', 'address'] as const),
    ...(['goods.id', 'goods.name', 'goods.image_url', 'goods.sale_price', 'goods.sale_num', 'popgoods.goods_name', 'popgoods.sale_price'] as const),
  )
