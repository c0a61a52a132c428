import type { World } from '../world'
import { clinic, localShop } from './offers'
import { goodsOrderSeeds, shopCustomerSeeds } from './order-seeds'
import { orderKind, ordersOf, type Order } from './orders'
import { bookSale } from './wallets'

/** A clinic's treatments: a deposit is paid in the app, the rest at the clinic. */
export const treatmentOrders = orderKind({ name: 'treatment', seeds: (world) => goodsOrderSeeds(world, clinic) })

/** The services of local shops: paid in full. The shop gets the money once the customer was there. */
export const serviceOrders = orderKind({
  name: 'service',
  used: bookSale,
  seeds: (world) => [...shopCustomerSeeds(world), ...goodsOrderSeeds(world, localShop)],
})

const isGoodsOrder = ({ kind }: Order) => kind === 'treatment' || kind === 'service'

/** What people find under their orders, newest first. Campaigns list theirs apart. */
export const goodsOrdersOf = (world: World, userId: number): Order[] => ordersOf(world, userId).filter(isGoodsOrder)
