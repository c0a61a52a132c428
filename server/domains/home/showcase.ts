/*
 * Answers the start page: ad slots, the category grid, banners and a teaser of the running
 * campaigns. Slots, grid and banners are worked out once when the module loads and are the same
 * for every caller, so they must not depend on a user or on the time. `/index/ads` is the
 * exception: it reads the world on each request, takes the flash sale first and then fills the
 * group buys with goods that the sale doesn't already cover.
 */
import { get, post } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { ad, slot } from '../../records/ads'
import { findCategory } from '../../records/categories'
import { flashSales } from '../../records/flash-sale'
import { openGroupBuys } from '../../records/group-buys'
import { secondsUntil } from '../../records/times'
import { treatments } from '../../records/treatments'
import type { World } from '../../world'

const slots = {
  home_A: slot(
    ad('glow', '/pagesB/exercise/index?id=1', '换季养肤周'),
    ad('dew', '/pages/goods/list?category_id=403', '水光补水季'),
    ad('tooth', '/pagesC/oral/index', '洗牙从这儿起'),
  ),
  home_B: slot(ad('consult', '/pagesB/free-face/index', '免费面诊')),
  // An entry without a title is customer service
  home_C: slot(
    ad('service', '', ''),
    ad('face', '/pagesB/free-face/index', '免费看脸'),
    ad('plan', '/pages/wiki/product-wiki', '美丽方案'),
    ad('near', '/pagesA/index/map', '附近机构'),
  ),
  home_D: slot(ad('coupons', '/pagesC/my-coupon/index', '领券中心')),
  home_E: slot(ad('clinics', '/pagesA/index/map', '附近好机构')),
}

/** Kinds that stand beside others of their field need icons of their own. */
const ownIcons: Record<number, string> = {
  401: 'icon/sun.png',
  402: 'icon/mask.png',
  405: 'icon/face-scan.png',
  903: 'icon/lotus.png',
  501: 'icon/eye.png',
  1004: 'icon/lips.png',
  1202: 'icon/female.png',
  1502: 'icon/flash.png',
  1701: 'icon/smile.png',
}

/** The grid: first the whole fields, then what is asked for most. */
const gridPages = [
  [4, 5, 6, 7, 9, 10, 12, 17, 20, 15],
  [401, 402, 405, 903, 501, 1004, 1202, 1502, 1701],
].map((page) => page.flatMap((id) => findCategory(id) ?? []).map(({ id, name, icon }) => ({ id, name, icon: ownIcons[id] ?? icon })))

/**
 * Ids count from 1 by position, while the words become the path as they are: the second entry gets
 * id 2 and the image `banner/4/换季先补水/清洁 保湿 防晒.jpg`. Reordering the list therefore changes the ids.
 */
const banners: Record<string, { id: number; image: string }[]> = {
  category: ['1/先面诊再下单/问清楚了才开始', '4/换季先补水/清洁 保湿 防晒', '6/洗牙一年两次/含检查与抛光'].map((words, index) => ({
    id: index + 1,
    image: `banner/${words}.jpg`,
  })),
}

/**
 * A treatment that is gone and one without pictures both give an empty string, so a campaign row
 * keeps its field.
 */
const picture = (world: World, goodsId: number) => treatments(world).find(goodsId)?.gallery[0] ?? ''

export const showcase = [
  get('/index/adlists', () => ok(slots)),
  get('/index/category', () => ok(gridPages)),
  post('/banner', ({ params }) => ok({ items: banners[params.text('name')] ?? [] })),

  get('/index/ads', ({ world }) => {
    const { current } = flashSales(world)
    // Holds the goods of the whole round, not just the two shown: a group buy for the fifth goods
    // on sale is left out as well.
    const onSale = new Set(current.goods.map(({ goods_id }) => goods_id))
    const sale = current.goods.slice(0, 2).map(({ goods_id, seckill_price }) => ({ goods_img: picture(world, goods_id), goods_price: Number(seckill_price) }))
    // Both campaigns stand under each other
    const isShown = (image: string) => sale.some(({ goods_img }) => goods_img === image)
    // Group buys are filtered before they are cut to two, so a dropped one makes room for the
    // next. With group buys for goods 3, 8 and 9, and 3 on sale, 8 and 9 are shown.
    return ok({
      activitys: {
        seckill: {
          expire_time: secondsUntil(world, current.ends_at),
          goods: sale,
        },
        groupon: {
          goods: openGroupBuys(world)
            .filter(({ goods_id }) => !onSale.has(goods_id) && !isShown(picture(world, goods_id)))
            .slice(0, 2)
            .map(({ goods_id, scope }) => ({ goods_img: picture(world, goods_id), scope: `${scope}人团` })),
        },
      },
    })
  }),
]
