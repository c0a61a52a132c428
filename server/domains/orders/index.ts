import { get, signedIn, type Endpoint } from '../../frame/endpoints'
import { pagedInside, pageOf } from '../../frame/reply'
import type { World } from '../../world'
import { countForMyCentre } from '../accounts'
import { isRefunded, ordersOf, state, stateOf, type Order } from './book'
import { local } from './local'
import { mall } from './mall'
import { clinic } from './offers'
import { payments } from './payments'
import { redeeming } from './redeeming'
import { rowOf } from './views'

/** What each tab of the order list holds, by the number that the app sends; any other number means all. */
const tabs: Record<number, (world: World, order: Order) => boolean> = {
  1: (world, order) => stateOf(world, order) === state.unpaid,
  2: (world, order) => stateOf(world, order) === state.paid,
  3: (world, order) => stateOf(world, order) === state.used && !order.reviewed,
  5: (_world, order) => Boolean(order.refund),
}

/** The numbers beside the order entries of the user centre. */
export function orderCounts(world: World, userId: number) {
  const orders = ordersOf(world, userId)
  const count = (counts: (order: Order) => boolean) => orders.filter(counts).length
  return {
    unpaid: count((order) => stateOf(world, order) === state.unpaid),
    unused: count((order) => stateOf(world, order) === state.paid),
    not_refund: count((order) => Boolean(order.refund) && !isRefunded(world, order)),
    not_diary: count((order) => order.offer.platform === clinic && stateOf(world, order) === state.used && !order.has_diary),
  }
}

countForMyCentre(orderCounts)

export const orders: Endpoint[] = [
  ...mall,
  ...local,
  ...payments,
  ...redeeming,

  get(
    '/lifebeauty/lborderlist',
    signedIn(({ world, userId, params }) => {
      const holds = tabs[params.number('type')]
      const rows = ordersOf(world, userId).filter((order) => !holds || holds(world, order))
      const page = pageOf(rows, params)
      return pagedInside({ ...page, rows: page.rows.map((order) => rowOf(world, order)) })
    }),
  ),
]
