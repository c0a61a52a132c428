/*
 * Tells a shop's owner what has been earned and what is still to come. The overall sums come from
 * the wallet, while the list and the detail page both go through income, which sorts the shop's
 * orders into settled and pending ones. An order in neither state therefore appears in neither
 * place. Amounts pass through yuan on their way out.
 */
import { get } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, prepared, refuse, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { yuan } from '../../records/money'
import { orderNumber, state, stateOf, toPay, type Order } from '../../records/orders'
import { forOwner } from '../../records/shop-owners'
import type { Shop } from '../../records/shops'
import { dateTimeText } from '../../records/times'
import { balanceOf, pendingOf, shopIncome, totalIncome, walletOf } from '../../records/wallets'
import type { World } from '../../world'
import { ordersOfShop } from './orders'

/**
 * These three are the values a client sends as status, and the preparing call of the list offers
 * the same ones.
 */
const all = 0
const pending = 1
const settled = 2

/** Paid orders bring their money once the customer was there. */
function income(world: World, shop: Shop, status: number): { order: Order; at: number; isSettled: boolean }[] {
  // A used order is settled, a paid one is pending, and any other is dropped. Status 1 leaves the
  // pending ones, 2 the settled ones and 0 both. The time is that of the visit, or of the payment
  // while used_at is still empty, so both kinds sort on one scale.
  return ordersOfShop(world, shop)
    .map((order) => ({ order, at: order.used_at || order.taken_at, isSettled: stateOf(world, order) === state.used }))
    .filter(({ order, isSettled }) => (isSettled ? status !== pending : status !== settled && stateOf(world, order) === state.paid))
    .toSorted((one, other) => other.at - one.at)
}

/**
 * Keeps the first and last four characters around a fixed run of stars, which doesn't give away
 * the length: a number from 1234 to 7890 shows just those eight digits.
 */
const hidden = (number: string) => number.replace(/^(.{4}).*(.{4})$/, '$1**********$2')

export const financeEndpoints = [
  get(
    '/lifebeauty/financeconfig',
    forOwner(({ world, shop, userId }) => {
      const wallet = walletOf(world, 'shop', shop.id)
      // A wallet may have no card yet; bank then carries the empty value instead of an object.
      const { card } = wallet
      return ok({
        storeName: shop.name,
        bank: card && { name: card.true_name, id_card: card.id_number, id_cardstar: hidden(card.id_number), card: card.card_number, bank: card.bank },
        wallets: yuan(balanceOf(wallet)),
        pendingAmount: yuan(pendingOf(world, shop.id)),
        allWallets: yuan(totalIncome(wallet)),
        userMobile: accountOf(world, userId)?.mobile ?? '',
      })
    }),
  ),

  get(
    '/lifebeauty/financelist',
    forOwner(({ world, shop, params }) => {
      if (params.number('prepare') === 1) {
        return prepared({
          status: [
            { value: all, name: '全部' },
            { value: pending, name: '待结算' },
            { value: settled, name: '已结算' },
          ],
        })
      }
      const page = pageOf(income(world, shop, params.number('status')), params)
      return pagedInside(
        withRows(page, ({ order, at, isSettled }) => ({
          id: order.id,
          title: `${order.offer.name}${isSettled ? '' : '（待到店）'}`,
          updated_at: dateTimeText(at),
          amount: yuan(shopIncome(order)),
        })),
      )
    }),
  ),

  get(
    '/lifebeauty/financedetail',
    forOwner(({ world, shop, params }) => {
      // Searches with the status for all, so settled and pending orders are both found. As income
      // starts from this shop's orders, the id of another shop's order gets the same refusal as an
      // unknown one.
      const found = income(world, shop, all).find(({ order }) => order.id === params.number('id'))
      if (!found) return refuse('记录不存在')
      const { order, isSettled } = found
      return ok({
        title: order.offer.name,
        order_amount: yuan(toPay(order)),
        amount: yuan(shopIncome(order)),
        order: {
          goods_price: yuan(order.offer.price),
          users_name: accountOf(world, order.user_id)?.name ?? '',
          user_mobile: order.phone,
          goods_num: 1,
          order_no: orderNumber(order),
          created_at: dateTimeText(order.created_at),
          pay_at: dateTimeText(order.taken_at),
          // Who shows the code gets the service: the shop learns it with the customer
          code_time: isSettled ? dateTimeText(order.used_at) : '',
          code: isSettled ? order.code : '',
        },
      })
    }),
  ),
]
