/*
 * Gathers the order endpoints of clinics and local shops into one list and adds the order list
 * that both share. Loading the module also registers the counts for the user centre. Tabs and
 * counts both go by the state worked out at the time of the call, so an order moves between them
 * as time passes.
 */
import { get, signedIn } from '../../frame/endpoints'
import { pagedInside, pageOf, withRows } from '../../frame/reply'
import { countForMyCentre } from '../../records/counters'
import { goodsOrdersOf } from '../../records/goods-orders'
import { isRefunded, state, stateOf, type Order, type State } from '../../records/orders'
import type { World } from '../../world'
import { clinicOrders } from './clinic-orders'
import { payments } from './payments'
import { redeeming } from './redeeming'
import { reviewing } from './reviewing'
import { shopOrders } from './shop-orders'
import { rowOf } from './views'

/** What each tab of the order list holds, by the number that the app sends; any other number means all. */
const tabs: Record<number, (world: World, order: Order) => boolean> = {
  1: (world, order) => stateOf(world, order) === state.unpaid,
  2: (world, order) => stateOf(world, order) === state.paid,
  3: (world, order) => stateOf(world, order) === state.used && !order.reviewed,
  // Goes by the refund record, so refunds under way and those already made are both here.
  5: (_world, order) => Boolean(order.refund),
}

/** The numbers beside the order entries of the user centre. */
countForMyCentre((world, userId) => {
  // Read once and then filtered for each count. Refunds already made are left out, and only
  // treatments can lack a diary.
  const mine = goodsOrdersOf(world, userId)
  const held = (asked: State) => mine.filter((order) => stateOf(world, order) === asked)
  return {
    unpaid: held(state.unpaid).length,
    unused: held(state.paid).length,
    not_refund: held(state.refund).filter((order) => !isRefunded(world, order)).length,
    not_diary: held(state.used).filter((order) => order.kind === 'treatment' && !order.has_diary).length,
  }
})

export const orders = [
  ...clinicOrders,
  ...shopOrders,
  ...payments,
  ...redeeming,
  ...reviewing,

  get(
    '/lifebeauty/lborderlist',
    signedIn(({ world, userId, params }) => {
      const holds = tabs[params.number('type')]
      // Filtered before paging, so that page numbers fit the tab.
      const rows = goodsOrdersOf(world, userId).filter((order) => !holds || holds(world, order))
      const page = pageOf(rows, params)
      return pagedInside(withRows(page, (order) => rowOf(world, order)))
    }),
  ),
]
