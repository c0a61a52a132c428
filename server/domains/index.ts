import type { Endpoint } from '../frame/endpoints'
import { accounts } from './accounts'
import { chat } from './chat'
import { coupons } from './coupons'
import { general } from './general'
import { goods } from './goods'
import { home } from './home'
import { orders } from './orders'
import { simulated } from './simulated'

/** Every domain's endpoints: one line each. */
export const endpoints: Endpoint[] = [
  ...simulated,
  ...accounts,
  ...chat,
  ...coupons,
  ...general,
  ...goods,
  ...home,
  ...orders,
]
