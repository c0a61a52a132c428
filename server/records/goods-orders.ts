import type { World } from '../world'
import { printYuan } from './money'
import { notify } from './notifications'
import { clinic, localShop } from './offers'
import { friendOrderSeeds, goodsOrderSeeds, shopCustomerSeeds } from './order-seeds'
import { orderKind, ordersOf, toPay, whenRefunded, type Order } from './orders'
import { services } from './shops'
import { treatments } from './treatments'
import { bookSale } from './wallets'

const tell = (world: World, { user_id }: Order, content: string, redirect: string) => notify(world, user_id, { notification_type: 'order', content, redirect })

/** The order's own page, with its code. */
const pageOf = ({ id, kind }: Order) => `/pages/order/order_detail?order_id=${id}&tabType=${Number(kind === 'service')}`

/** What was sold counts until its money goes back. */
function count(world: World, { kind, offer }: Order, by: 1 | -1) {
  const sold =
    kind === 'service'
      ? services(world).find(offer.goods_id)
      : treatments(world)
          .find(offer.goods_id)
          ?.skus.find(({ id }) => id === offer.sku_id)
  if (sold) sold.sale_num += by
}

/** What a customer hears of an order by itself. */
const told = {
  paid(world: World, order: Order) {
    count(world, order, 1)
    tell(world, order, `你预约的「${order.offer.name}」已付款，到店后请向前台出示预约码。`, pageOf(order))
  },
  used: (world: World, order: Order) =>
    tell(world, order, `「${order.offer.name}」已核销。做完别忘了护理清单，过几天来写写感受。`, '/pages/order/order?state=3'),
}

/** A clinic's treatments: a deposit is paid in the app, the rest at the clinic. */
export const treatmentOrders = orderKind({ name: 'treatment', ...told, seeds: (world) => [...friendOrderSeeds(world), ...goodsOrderSeeds(world, clinic)] })

/** The services of local shops: paid in full. The shop gets the money once the customer was there. */
export const serviceOrders = orderKind({
  name: 'service',
  ...told,
  used(world, order) {
    bookSale(world, order)
    told.used(world, order)
  },
  seeds: (world) => [...shopCustomerSeeds(world), ...goodsOrderSeeds(world, localShop)],
})

const isGoodsOrder = ({ kind }: Order) => kind === 'treatment' || kind === 'service'

/** What people find under their orders, newest first. Campaigns list theirs apart. */
export const goodsOrdersOf = (world: World, userId: number): Order[] => ordersOf(world, userId).filter(isGoodsOrder)

/** Money for a campaign may go back by itself, or have bought nothing: the customer reads why. */
whenRefunded((world, order) => {
  const { refund, cancelled, offer, user_id } = order
  const words = `「${offer.name}」的退款 ¥${printYuan(toPay(order))} 已原路退回`
  if (isGoodsOrder(order) && !cancelled) count(world, order, -1)
  if (isGoodsOrder(order)) tell(world, order, `${words}。`, '/pages/order/drawback_order')
  else notify(world, user_id, { notification_type: 'system', content: `${words}：${refund?.reason}。` })
})
