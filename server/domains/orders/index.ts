import { get, signedIn, type Endpoint } from '../../frame/endpoints'
import { pagedInside, pageOf } from '../../frame/reply'
import type { World } from '../../world'
import { countForMyCentre } from '../accounts'
import { isRefunded, ordersInState, ordersOf, state, stateOf, type Order, type State } from './book'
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
countForMyCentre((world, userId) => {
  const held = (asked: State) => ordersInState(world, userId, asked)
  return {
    unpaid: held(state.unpaid).length,
    unused: held(state.paid).length,
    not_refund: held(state.refund).filter((order) => !isRefunded(world, order)).length,
    not_diary: held(state.used).filter((order) => order.offer.platform === clinic && !order.has_diary).length,
  }
})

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
