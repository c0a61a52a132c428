/*
 * Makes the share pictures for campaigns. The type in the request picks a builder, which looks up
 * the campaign and returns the words, prices, picture and app link of a poster, or undefined if
 * there is nothing to invite to. The endpoint then stores the poster and replies with the name of
 * its file.
 */
import { get } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { keepPoster, type Poster } from '../../files/posters'
import { noteDeed } from '../../records/deeds'
import { inFlashSale } from '../../records/flash-sale'
import { groupOfMember, type GroupBuy } from '../../records/group-buys'
import { groupBuyBehind } from '../../records/group-orders'
import { cents, printYuan } from '../../records/money'
import { treatments } from '../../records/treatments'
import type { World } from '../../world'

/**
 * Indexed by the size of the group: 2 gives 两 and 4 gives 四. Sizes above ten fall back to the
 * digits.
 */
const people = ['', '一', '两', '三', '四', '五', '六', '七', '八', '九', '十']

/** An invitation to one kind of group buy: to the goods, or to the group of somebody who is in one. */
const groupPoster =
  (type: GroupBuy['type'], pages: { goods: string; group: (id: number, owner: number) => string }) =>
  (world: World, id: number, owner: number): Poster | undefined => {
    const groupBuy = groupBuyBehind(world, id)
    // The type was fixed when the builder was made, so a clinic's campaign asked for as groupons
    // yields no poster.
    if (groupBuy?.type !== type) return undefined
    const { goods_id, goods_name, scope, groupon_price, sale_price } = groupBuy
    // The saving is subtracted in cents: 300.00 against 199.00 is 30000 − 19900 = 10100, so 101
    // yuan. The link leads into the owner's group only if the owner is in one of this campaign;
    // with no owner, or one who isn't, it leads to the goods.
    return {
      headline: '邀你一起拼团',
      note: `${people[scope] ?? scope}个人凑齐，每人省 ${printYuan(cents(sale_price) - cents(groupon_price))} 元`,
      picture: treatments(world).find(goods_id)?.gallery[0] ?? '',
      name: goods_name,
      price: groupon_price,
      old_price: sale_price,
      call: '打开 Lumivey，和我一起拼',
      link: owner && groupOfMember(world, groupBuy, owner) ? pages.group(groupBuy.id, owner) : `${pages.goods}?id=${groupBuy.id}`,
    }
  }

function flashSalePoster(world: World, id: number): Poster | undefined {
  // Finds goods of a sale by their own number; when there are none, the undefined is handed on as
  // the result.
  const goods = inFlashSale(world, id)?.goods
  return (
    goods && {
      headline: '好价限时抢',
      note: `直降 ${printYuan(cents(goods.sale_price) - cents(goods.seckill_price))} 元，抢完为止`,
      picture: treatments(world).find(goods.goods_id)?.gallery[0] ?? '',
      name: goods.name,
      price: goods.seckill_price,
      old_price: goods.sale_price,
      call: '打开 Lumivey，一起来抢',
      link: `/pagesA/goods-seckill/seckill-goods?id=${id}`,
    }
  )
}

/**
 * The keys are the values that the app sends as type. flashSalePoster leaves out owner, as a flash
 * sale has no group to lead into.
 */
const posterOf: Record<string, (world: World, id: number, owner: number) => Poster | undefined> = {
  groupons: groupPoster('platform', {
    goods: '/pagesA/goods-seckill/goods',
    group: (id, owner) => `/pagesA/goods-seckill/join-group?id=${id}&user_id=${owner}`,
  }),
  groups: groupPoster('company', {
    goods: '/pagesB/hospital/group-detail',
    // This page takes the campaign as groupon_id, whereas the platform's page above calls it id.
    group: (id, owner) => `/pagesB/hospital/groupPay/join?user_id=${owner}&groupon_id=${id}`,
  }),
  seckills: flashSalePoster,
}

export const posters = [
  get('/marketings/share_img', ({ world, userId, params }) => {
    const kind = params.text('type')
    // hasOwn keeps inherited names such as toString from being taken for a builder.
    const poster = Object.hasOwn(posterOf, kind) ? posterOf[kind]?.(world, params.number('groupon_id'), params.number('user_id')) : undefined
    if (!poster) return refuse('该活动不存在')
    // Noted only once there is a poster, so a refused request doesn't count as a deed.
    noteDeed(world, userId, 'poster')
    return ok({ file: keepPoster(world, poster) })
  }),
]
