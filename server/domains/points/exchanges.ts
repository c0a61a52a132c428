/*
 * Handles goods that members get for Dewbit, from the check whether they may to the parcel's
 * number. `refusalOf` and `receiverIn` come first and change nothing; `exchange` then does it
 * without checking again. It stores the record, lowers the stock, takes the Dewbit and plans the
 * shipping on the world's clock. `exchangeRow` and `exchangeDetail` turn the stored record into
 * what the app shows.
 */
import type { Sends } from '@/api/contract'
import type { ExchangeRow, Exchange as ExchangeRecord } from '@/api/types/points'
import { isMobile } from '../../records/accounts'
import { areaName } from '../../records/areas'
import { bookDewbit, countEarlier, dewbitOf } from '../../records/dewbit'
import { cents, yuan } from '../../records/money'
import { notify } from '../../records/notifications'
import { isPaid, orderNumber, ordersOf } from '../../records/orders'
import { ruleOf } from '../../records/rules'
import { Table } from '../../records/table'
import { dateText, dateTimeText, day, daysAgo, minute } from '../../records/times'
import { doAt, perWorld, type World } from '../../world'
import type { Params, Read } from '../../frame/params'
import { mallGoods, type MallGoods } from './mall-goods'

/** A goods that somebody got for Dewbit, and its parcel. Times are milliseconds. */
export interface Exchange {
  id: number
  user_id: number
  /**
   * A copy of what the goods were at that moment, so a later change of name or price doesn't alter
   * old exchanges.
   */
  goods: Pick<MallGoods, 'id' | 'name' | 'points' | 'for_newcomers'> & { picture: string; freight: number }
  receiver: { name: string; phone: string; address: string }
  created_at: number
  /** Empty until the parcel is on its way. */
  express_no: string
}

/**
 * The freight is kept in cents, and it is 0 unless the goods have a fixed one. Goods without
 * pictures get an empty text.
 */
const bought = ({ id, name, points, for_newcomers, gallery, post, freight }: MallGoods): Exchange['goods'] => ({
  id,
  name,
  points,
  for_newcomers,
  picture: gallery[0] ?? '',
  freight: post === 'fixed' ? cents(freight) : 0,
})

/**
 * Oldest first, as `exchangesOf` reverses the table.
 */
const seeds = [
  { id: 1, goods_id: 5, days: 52.6, express_no: 'SF1388001380015' },
  { id: 2, goods_id: 14, days: 20.5, express_no: 'SF1388001380026' },
  { id: 3, goods_id: 2, days: 2.4, express_no: 'SF1388001380037' },
]

const exchanges = perWorld(
  (world) =>
    new Table(
      seeds.flatMap(({ id, goods_id, days, express_no }): Exchange[] => {
        // A seed whose goods aren't in the mall is left out.
        const goods = mallGoods(world).find(goods_id)
        const receiver = { name: '林小满', phone: '13800138001', address: '福建省 厦门市 思明区湖滨南路 88 号 1203 室' }
        return goods ? [{ id, user_id: 1, goods: bought(goods), receiver, created_at: daysAgo(world, days), express_no }] : []
      }),
    ),
)

const sourceOf = ({ goods }: Exchange) => `兑换 ${goods.name}`

// The amount is negative, since Dewbit was spent here.
countEarlier((world) =>
  exchanges(world).all.map((exchange) => ({
    user_id: exchange.user_id,
    integral: -exchange.goods.points,
    source: sourceOf(exchange),
    at: exchange.created_at,
  })),
)

/** Newest first. */
export const exchangesOf = (world: World, userId: number): Exchange[] =>
  exchanges(world)
    .all.filter(({ user_id }) => user_id === userId)
    .reverse()

/** A first purchase counts for so long. */
const newcomer = 30 * day

export interface Refusal {
  code: number
  message: string
}

/** Why this member can't have it, by the numbers that the app knows. */
export function refusalOf(world: World, userId: number, goods: MallGoods): Refusal | undefined {
  // The order of the checks decides what a member reads when several apply: sold out comes before
  // the newcomer rules, and the balance comes last.
  if (goods.stock < 1) return { code: 1, message: '商品已被抢光~' }
  if (goods.for_newcomers) {
    // One exchange for newcomers uses the privilege up for all such goods, not just for the same
    // one.
    if (exchangesOf(world, userId).some((exchange) => exchange.goods.for_newcomers)) return { code: 212, message: '您的兑换特权已使用过啦' }
    // Only paid orders count, and `findLast` takes the one at the end of the list. Its creation
    // starts the thirty days.
    const first = ordersOf(world, userId).findLast((order) => isPaid(world, order))
    if (!first) return { code: 211, message: '本品为平台首次消费新用户的专属特权商品' }
    // Exactly thirty days is still in time.
    if (world.now() - first.created_at > newcomer) return { code: 213, message: '本品为平台首次消费新用户的专属特权商品' }
  }
  // A balance equal to the price is enough: 500 Dewbit buy goods for 500.
  return dewbitOf(world, userId) < goods.points ? { code: 214, message: 'Dewbit不足，去赚Dewbit' } : undefined
}

type SentReceiver = Omit<Sends<'POST /mall/setorder'>, 'goods_id' | 'source'>

/** Where it is to be sent; a text says what is wrong with that. */
export function receiverIn(params: Params<keyof SentReceiver>): Exchange['receiver'] | string {
  // `satisfies` lets the compiler check these fields against what the endpoint is declared to
  // receive, without widening their types.
  const sent = {
    user_name: params.text('user_name'),
    user_phone: params.text('user_phone'),
    detailAddress: params.text('detailAddress'),
    province_id: params.number('province_id'),
    city_id: params.number('city_id'),
  } satisfies Read<SentReceiver>
  const { user_name: name, user_phone: phone, detailAddress: street } = sent
  // The ids become names here, and an id without a name fails the check for the region below.
  const region = [sent.province_id, sent.city_id].map(areaName)
  if (!name || !street) return '请填写完整的收货信息'
  if (!isMobile(phone)) return '手机号格式有误'
  if (!region.every(Boolean)) return '请选择所在地区'
  // The set drops a repeated name, so a city that is its own province, such as 上海市, appears once
  // in the address.
  return { name, phone, address: [...new Set(region), street].join(' ') }
}

const timeToShip = 2 * minute

/** The caller has asked `refusalOf`. */
export function exchange(world: World, user_id: number, goods: MallGoods, receiver: Exchange['receiver']): Exchange {
  // Has to come first: the booking takes its text from the record, and the parcel's number is made
  // from the id that the table gives.
  const made = exchanges(world).add({ user_id, goods: bought(goods), receiver, created_at: world.now(), express_no: '' })
  // This lowers the stock of the shared goods, which `refusalOf` reads for the next member.
  goods.stock--
  bookDewbit(world, user_id, -goods.points, sourceOf(made))
  doAt(world, made.created_at + timeToShip, () => {
    // The id makes the number different for each exchange: id 4 adds 31,676 and gives
    // SF1388002031676. Until this runs, the empty text tells `exchangeDetail` that nothing was
    // sent.
    made.express_no = `SF${String(1_388_002_000_000 + made.id * 7919)}`
    notify(world, user_id, {
      notification_type: 'points',
      content: `你兑换的「${goods.name}」已寄出。`,
      redirect: `/pagesA/shopping/record-detail?id=${made.id}`,
    })
  })
  return made
}

/**
 * An exchange is always for one piece, so the number is fixed.
 */
const detailOf = ({ goods }: Exchange) => ({ goods_img: goods.picture, goods_name: goods.name, goods_num: 1, points: goods.points })

export const exchangeRow = (exchange: Exchange): ExchangeRow => ({ id: exchange.id, created: dateText(exchange.created_at), detail: detailOf(exchange) })

export const exchangeDetail = (exchange: Exchange): ExchangeRecord => {
  const { goods, receiver, created_at, express_no } = exchange
  return {
    detail: detailOf(exchange),
    user_name: receiver.name,
    user_phone: receiver.phone,
    user_address: receiver.address,
    goods_points: goods.points,
    freight: yuan(goods.freight),
    created_at: dateTimeText(created_at),
    order_no: orderNumber(exchange),
    express: express_no
      ? { status: 1, express_name: '顺丰速运', express_no, note: '' }
      : { status: 0, express_name: '', express_no: '', note: '商品正在准备，兑换后15天内寄出' },
    note: ruleOf('exchange_note'),
  }
}
