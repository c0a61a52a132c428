/*
 * Answers a shop owner's questions about orders: a console with figures for the last 30 days, and
 * a paged list that also serves the tabs and the redeemed codes. Both endpoints start from
 * ordersOfShop, which gathers the shop's orders newest first; asked narrows them by the query,
 * pageOf cuts out a page and rowOf shapes its rows. An order's status is worked out by stateOf
 * when asked for, so filters and rows go through that function and read no stored status.
 */
import type { ShopOrder } from '@/api/types/merchant'
import { get, type Call, type FieldOf } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, prepared, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { serviceOrders } from '../../records/goods-orders'
import { yuan } from '../../records/money'
import { isPaid, orderNumber, state, stateOf, toPay, type Order, type State } from '../../records/orders'
import { forOwner } from '../../records/shop-owners'
import type { Shop } from '../../records/shops'
import { dateText, dateTimeText, day } from '../../records/times'
import type { World } from '../../world'
import { serviceNumber } from './service-number'

/** Newest first. */
export const ordersOfShop = (world: World, { id }: Shop): Order[] =>
  serviceOrders
    .all(world)
    .filter(({ offer }) => offer.seller.id === id)
    .toSorted((one, other) => other.created_at - one.created_at || other.id - one.id)

/**
 * Typed as a Record over State, so a new state does not compile until it has a name here.
 * Cancelled and expired keep separate names in a row although they share one tab.
 */
const stateNames: Record<State, string> = {
  [state.unpaid]: '待付款',
  [state.paid]: '待使用',
  [state.used]: '已完成',
  [state.cancelled]: '已取消',
  [state.expired]: '超时未支付',
  [state.refund]: '已退款',
}

/** -1 asks for all: closed orders of both kinds stand under -2. */
const stateTabs = [
  { value: -1, name: '全部' },
  { value: state.unpaid, name: '待付款' },
  { value: state.paid, name: '待使用' },
  { value: state.used, name: '已完成' },
  { value: state.refund, name: '已退款' },
  { value: state.expired, name: '已关闭' },
]
/** Redeemed orders are settled at once. */
const settlementTabs = [
  { value: -1, name: '全部' },
  { value: 0, name: '待结算' },
  { value: 1, name: '已结算' },
]

/**
 * The phone comes from the order and the name from the account. An order whose account is not
 * found still gets a row, with an empty name.
 */
const customer = (world: World, { user_id, phone }: Order) => ({ users_name: accountOf(world, user_id)?.name ?? '', user_mobile: phone })

/**
 * The state is taken once, so value and name cannot disagree. A zero taken_at or used_at means it
 * has not happened yet: pay_at is then empty text and code_time undefined. The code is held back
 * until it has been used, so the owner cannot read it off the list beforehand.
 */
function rowOf(world: World, order: Order): ShopOrder {
  const now = stateOf(world, order)
  return {
    id: order.id,
    order_status: { value: now, name: stateNames[now] },
    goods_img: order.offer.picture,
    goods_names: order.offer.name,
    goods_money: yuan(order.offer.price),
    goods_num: 1,
    total_money: yuan(toPay(order)),
    ...customer(world, order),
    created_at: dateTimeText(order.created_at),
    pay_at: order.taken_at ? dateTimeText(order.taken_at) : '',
    order_no: orderNumber(order),
    code: order.used_at ? order.code : '',
    code_time: order.used_at ? dateTimeText(order.used_at) : undefined,
  }
}

/** Whole days, both included; an empty text is open. */
const isBetween = (time: number, from: string, to: string) => (!from && !to) || (time > 0 && (!from || dateText(time) >= from) && (!to || dateText(time) <= to))

/**
 * Without order_status or fin_status the default of -1 leaves that filter open. The expired tab
 * also takes in cancelled orders. A search may hit part of the phone or of the order number. An
 * unpaid order has a taken_at of 0, so it passes while no pay dates are given and drops out as
 * soon as one is.
 */
function asked({ world, params, shop }: Call<FieldOf<'GET /lifebeauty/smorderlist'>> & { shop: Shop }): Order[] {
  const tab = params.number('order_status', -1)
  const settlement = params.number('fin_status', -1)
  const search = params.text('search')
  return ordersOfShop(world, shop).filter((order) => {
    const now = stateOf(world, order)
    return (
      (tab === -1 || now === tab || (tab === state.expired && now === state.cancelled)) &&
      !(now === state.used && settlement === 0) &&
      (!search || order.phone.includes(search) || orderNumber(order).includes(search)) &&
      isBetween(order.created_at, params.text('new_time_start'), params.text('new_time_end')) &&
      isBetween(order.taken_at, params.text('pay_time_start'), params.text('pay_time_end'))
    )
  })
}

export const shopOrderEndpoints = [
  /** The console: the shop and its last 30 days. */
  get(
    '/lifebeauty/storeinfo',
    forOwner(({ world, shop }) => {
      // Measured by the world's clock. The bound is strict: a time exactly 30 days ago no longer
      // counts.
      const isRecent = (time: number) => time > world.now() - 30 * day
      const all = ordersOfShop(world, shop)
      // Sales go by the time of payment and leave out refunded orders, while order_count below
      // goes by the time of redemption. An order paid 40 days ago and redeemed yesterday therefore
      // adds to order_count but not to the goods or the amount.
      const sold = all.filter((order) => isPaid(world, order) && !order.refund && isRecent(order.taken_at))
      return ok({
        store: { id: shop.id, name: shop.name },
        goods_count: sold.length,
        pay_amount: yuan(sold.reduce((sum, order) => sum + toPay(order), 0)),
        order_count: all.filter(({ used_at }) => used_at && isRecent(used_at)).length,
        contact: serviceNumber,
      })
    }),
  ),

  get(
    '/lifebeauty/smorderlist',
    forOwner((call) => {
      const { world, params, shop } = call
      if (params.number('prepare') === 1) return prepared({ order_status: stateTabs, fin_status: settlementTabs })
      // The redeemed list takes no notice of tabs, search or dates. It is sorted again by
      // redemption, since ordersOfShop sorts by creation.
      if (params.number('check_code') === 1) {
        const redeemed = ordersOfShop(world, shop)
          .filter(({ used_at }) => used_at)
          .toSorted((one, other) => other.used_at - one.used_at)
        const page = pageOf(redeemed, params)
        // goods_money has to follow the spread: it replaces the offer's price from rowOf with what
        // was to be paid for the order.
        return pagedInside(withRows(page, (order) => ({ ...rowOf(world, order), goods_money: yuan(toPay(order)) })))
      }
      const page = pageOf(asked(call), params, 100)
      return pagedInside(withRows(page, (order) => rowOf(world, order)))
    }),
  ),
]
